import { showInTheMaking } from '../inTheMaking';
import icon from './icon.svg';

showInTheMaking(icon, '#b98cff');

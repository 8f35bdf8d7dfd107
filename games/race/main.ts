import { showInTheMaking } from '../inTheMaking';
import icon from './icon.svg';

showInTheMaking(icon, '#ff6b7d');

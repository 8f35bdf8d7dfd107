import { showInTheMaking } from '../inTheMaking';
import icon from './icon.svg';

showInTheMaking(icon, '#2fb7a8');

import { showInTheMaking } from '../inTheMaking';
import icon from './icon.svg';

showInTheMaking(icon, '#6f5fa8');

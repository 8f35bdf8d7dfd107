import '../inTheMaking.css';

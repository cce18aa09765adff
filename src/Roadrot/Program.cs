using Sorvik.Engine;

GameLoop.Frame(0);

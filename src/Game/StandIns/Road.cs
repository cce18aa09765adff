namespace Sorvik.Game;

public partial class Road;

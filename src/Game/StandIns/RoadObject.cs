namespace Sorvik.Game;

public class RoadObject : PoolObject;

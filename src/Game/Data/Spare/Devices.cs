namespace Sorvik.Game;

/// <summary>Benchmark scores of known machines. Empty: the game measures each machine at its first start.</summary>
public static class Devices
{
    public static readonly List<Device> devices = [];

    public static Device? FindDeviceByName(this List<Device> table, string modelName) =>
        table.Find(device => device.modelName == modelName);
}

/// <summary>The average score of one model of machine.</summary>
public sealed class Device(string modelName, float avgPoint)
{
    public string modelName { get; } = modelName;
    public float avgPoint { get; private set; } = avgPoint;
    public int sampleCount { get; private set; } = 1;

    public void AddPoint(float score)
    {
        avgPoint = (score + avgPoint * sampleCount) / (sampleCount + 1);
        sampleCount++;
    }
}

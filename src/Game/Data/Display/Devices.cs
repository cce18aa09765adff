namespace Sorvik.Game;

/// <summary>What the benchmark measured on machines known so far: a new player's picture quality starts from it.</summary>
public static class Devices
{
    public static readonly List<Device> devices = [];

    public static Device? FindDeviceByName(string modelName) => devices.Find(device => device.modelName == modelName);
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

using Sorvik.Engine;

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

public abstract partial class QualitySetting
{
    /// <summary>Estimates the level from the score that a table lists for this device, without running the benchmark.</summary>
    /// <param name="devices">The table to look in, such as <see cref="Devices.devices"/>.</param>
    public static eQuality GetAutomaticQuality(List<Device>? devices) =>
        devices?.FindDeviceByName(Renderer.DeviceName)?.avgPoint switch
        {
            null => eQuality.high,
            > 150 => eQuality.ultra,
            > 100 => eQuality.high,
            > 70 => eQuality.medium,
            _ => eQuality.low,
        };
}

using System.Buffers.Binary;

namespace Sorvik.Engine;

/// <summary>A sound in memory: 16-bit samples, one channel (placed in the world) or two.</summary>
public sealed class SoundClip(string name, short[] samples, int channels = 1, int rate = 44100)
{
    private readonly SoundAsset? asset;
    private Task? unpacking;

    /// <summary>A sound from the pack, whose samples are unpacked when it is first played.</summary>
    public SoundClip(string name, SoundAsset asset) : this(name, [], asset.Channels, asset.Rate) => this.asset = asset;

    public string Name { get; } = name;

    /// <summary>The name without its number: variants of one sound have the same.</summary>
    public string Kind { get; } = KindOf(name);

    public ReadOnlySpan<short> Samples
    {
        get
        {
            unpacking?.Wait();
            return asset is { } packed ? packed.Samples : samples;
        }
    }

    public int Channels { get; } = channels;
    public int Rate { get; } = rate;

    /// <summary>In seconds.</summary>
    public float Length => (asset?.SampleCount ?? samples.Length) / (float)(Channels * Rate);

    public static string KindOf(string name) => name.TrimEnd("+_0123456789".ToCharArray());

    internal uint Buffer;
    internal int BufferOf;

    /// <summary>Unpacks a long sound on another thread, so that its first play holds up no frame.</summary>
    public void Prepare()
    {
        if (asset is { } packed && Buffer == 0 && AudioMixer.Output != AudioOutput.None)
            unpacking ??= Task.Run(() => packed.Samples.Length);
    }

    /// <summary>Frees the unpacked samples once the sound device has its own copy.</summary>
    internal void Release()
    {
        unpacking = null;
        asset?.Release();
    }

    /// <summary>Writes a WAV file, for people and for measurements.</summary>
    public void Save(string path)
    {
        int size = Samples.Length * 2;
        byte[] file = new byte[44 + size];
        var head = file.AsSpan();
        "RIFF"u8.CopyTo(head);
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], 36 + size);
        "WAVEfmt "u8.CopyTo(head[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(head[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(head[22..], (short)Channels);
        BinaryPrimitives.WriteInt32LittleEndian(head[24..], Rate);
        BinaryPrimitives.WriteInt32LittleEndian(head[28..], Rate * Channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(head[32..], (short)(Channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(head[34..], 16);
        "data"u8.CopyTo(head[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[40..], size);
        for (int i = 0; i < Samples.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(head[(44 + 2 * i)..], Samples[i]);
        File.WriteAllBytes(path, file);
    }
}

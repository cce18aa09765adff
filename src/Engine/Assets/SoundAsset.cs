/*
 * Gives typed access to a sound stored as a small header followed directly by its samples, which
 * are reinterpreted in place.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>16-bit samples, with the channels interleaved.</summary>
public readonly struct SoundAsset
{
    [StructLayout(LayoutKind.Sequential)]
    internal struct Header
    {
        public int Rate, Channels;
    }

    private readonly AssetBytes data;
    private readonly Header header;

    internal SoundAsset(AssetBytes data)
    {
        this.data = data;
        header = data.Header<Header>();
    }

    public int Rate => header.Rate;
    public int Channels => header.Channels;
    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(data.Span[Unsafe.SizeOf<Header>()..]);
    /// <summary>
    /// SampleCount covers all channels together: 96000 samples in 2 channels at a rate of 48000
    /// last 1 second.
    /// </summary>
    public float Length => (float)SampleCount / Channels / Rate;

    internal int SampleCount => (data.Length - Unsafe.SizeOf<Header>()) / sizeof(short);

    internal void Release() => data.Release();
}

/*
 * Binds OpenAL Soft: most calls are imported by name, while five extension functions are looked up
 * at run time and kept in static pointers. LoadExtensions fills these pointers, so it must run
 * before ClockOf, PlayAt, NewLowPass and SetLowPass can have their full effect. Where a pointer is
 * null, they fall back to a clock of zero, an immediate start or no filter.
 */
using System.Runtime.InteropServices;
using System.Text;
using SDL;

namespace Sorvik.Engine;

/// <summary>The few calls of OpenAL Soft that the mixer needs, its extensions included.</summary>
internal static unsafe partial class Al
{
    private const string Library = "openal";

    public const int Looping = 0x1007, Buffer = 0x1009, Gain = 0x100A, Pitch = 0x1003, Position = 0x1004;
    public const int Orientation = 0x100F, SourceRelative = 0x202, SecondOffset = 0x1024;
    public const int ReferenceDistance = 0x1020, MaxDistance = 0x1023, DirectFilter = 0x20005;
    public const int Mono16 = 0x1101, Stereo16 = 0x1103, InverseDistanceClamped = 0xD002;
    /// <summary>
    /// LowPass is a value for FilterType, while LowPassGainHf is a parameter of a filter that has
    /// this type.
    /// </summary>
    public const int FilterType = 0x8001, LowPass = 1, LowPassGainHf = 2;
    /// <summary>
    /// Frequency has the same number as Looping without a clash: this one is a context attribute,
    /// the other a source property.
    /// </summary>
    public const int Frequency = 0x1007, FormatChannels = 0x1990, FormatType = 0x1991, StereoOutput = 0x1501, FloatOutput = 0x1406;
    public const int OutputLimiter = 0x199A;
    private const int DeviceClock = 0x1600, AllDevices = 0x1013;

    [LibraryImport(Library, EntryPoint = "alcOpenDevice", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint OpenDevice(string? name);

    /// <summary>
    /// Opens a device that plays nothing by itself; its sound is computed only when Render asks for
    /// it.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcLoopbackOpenDeviceSOFT", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint OpenMemoryDevice(string? name);

    /// <summary>
    /// The count is in sample frames, so with stereo output 512 needs room for 1024 floats. The
    /// context must have been created with FloatOutput as its FormatType for the samples to be
    /// floats.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcRenderSamplesSOFT")]
    public static partial void Render(nint device, float* samples, int count);

    [LibraryImport(Library, EntryPoint = "alcCloseDevice")]
    public static partial byte CloseDevice(nint device);

    /// <summary>
    /// The attributes are pairs of name and value, ended by a zero.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcCreateContext")]
    public static partial nint CreateContext(nint device, int* attributes);

    [LibraryImport(Library, EntryPoint = "alcMakeContextCurrent")]
    public static partial byte MakeCurrent(nint context);

    [LibraryImport(Library, EntryPoint = "alcDestroyContext")]
    public static partial void DestroyContext(nint context);

    /// <summary>
    /// Returns the raw pointer because the library owns the text, and because a list of devices
    /// contains zeros at which an ordinary string conversion would stop.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcGetString")]
    private static partial byte* DeviceText(nint device, int what);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint DeviceCall(nint device, string name);

    [LibraryImport(Library, EntryPoint = "alGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Call(string name);

    [LibraryImport(Library, EntryPoint = "alGenSources")] public static partial void GenSources(int count, uint* sources);
    [LibraryImport(Library, EntryPoint = "alGenBuffers")] public static partial void GenBuffers(int count, uint* buffers);
    /// <summary>
    /// The size counts bytes, not samples. The library copies the data, so the memory need only
    /// stay pinned during the call.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alBufferData")]
    public static partial void BufferData(uint buffer, int format, void* data, int size, int rate);
    /// <summary>
    /// The type of the value picks the native call: 1 goes to alSourcei and 1f to alSourcef.
    /// Properties such as Gain and Pitch therefore need a float, even for whole numbers.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alSourcei")] public static partial void Set(uint source, int what, int value);
    [LibraryImport(Library, EntryPoint = "alSourcef")] public static partial void Set(uint source, int what, float value);
    [LibraryImport(Library, EntryPoint = "alSource3f")] public static partial void Set(uint source, int what, float x, float y, float z);
    [LibraryImport(Library, EntryPoint = "alGetSourcei")] public static partial void Get(uint source, int what, int* value);
    [LibraryImport(Library, EntryPoint = "alSourcePlay")] public static partial void Play(uint source);
    [LibraryImport(Library, EntryPoint = "alSourceStop")] public static partial void Stop(uint source);
    [LibraryImport(Library, EntryPoint = "alListener3f")] public static partial void Listener(int what, float x, float y, float z);
    /// <summary>
    /// For Orientation the pointer must lead to six floats: the forward direction, then the up
    /// direction.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alListenerfv")] public static partial void Listener(int what, float* values);
    [LibraryImport(Library, EntryPoint = "alListenerf")] public static partial void Listener(int what, float value);
    [LibraryImport(Library, EntryPoint = "alDistanceModel")] public static partial void DistanceModel(int model);

    /// <summary>The library writes each driver that it can't use to the console. Call this first.</summary>
    public static void SilenceDriver() => SDL3.SDL_setenv_unsafe("ALSOFT_LOGLEVEL", "0", 0);

    private static delegate* unmanaged<uint, long, void> playAtTime;
    private static delegate* unmanaged<nint, int, int, long*, void> getDeviceLong;
    private static delegate* unmanaged<int, uint*, void> genFilters;
    private static delegate* unmanaged<uint, int, int, void> filterInt;
    private static delegate* unmanaged<uint, int, float, void> filterFloat;

    /// <summary>
    /// The casts are unchecked, so each pointer type must match the C signature exactly. The clock
    /// function belongs to the device and is looked up through it; the others are looked up without
    /// one.
    /// </summary>
    public static void LoadExtensions(nint device)
    {
        playAtTime = (delegate* unmanaged<uint, long, void>)Call("alSourcePlayAtTimeSOFT");
        getDeviceLong = (delegate* unmanaged<nint, int, int, long*, void>)DeviceCall(device, "alcGetInteger64vSOFT");
        genFilters = (delegate* unmanaged<int, uint*, void>)Call("alGenFilters");
        filterInt = (delegate* unmanaged<uint, int, int, void>)Call("alFilteri");
        filterFloat = (delegate* unmanaged<uint, int, float, void>)Call("alFilterf");
    }

    /// <summary>The machine's sound devices as they are now, one a line and the system's default first.</summary>
    public static string DeviceNames()
    {
        var names = new StringBuilder();
        // Device 0 asks for the list of all devices rather than the name of an opened one.
        byte* name = DeviceText(0, AllDevices);
        // The names follow each other, each ended by a zero; the list ends with an empty one.
        while (name != null && *name != 0)
        {
            names.Append(Marshal.PtrToStringUTF8((nint)name)).Append('\n');
            // The step is measured in UTF-8 bytes, not characters, plus one for the closing zero:
            // a name of 5 bytes moves the pointer by 6.
            name += MemoryMarshal.CreateReadOnlySpanFromNullTerminated(name).Length + 1;
        }
        return names.ToString();
    }

    /// <summary>The device's own clock, in nanoseconds.</summary>
    public static long ClockOf(nint device)
    {
        // Stays 0 if the extension is missing. The 1 passed below is the room in the result,
        // counted in 64-bit values.
        long now = 0;
        if (getDeviceLong != null) getDeviceLong(device, DeviceClock, 1, &now);
        return now;
    }

    /// <summary>
    /// The time is in nanoseconds on the clock that ClockOf reads. Without the extension the source
    /// starts at once and the time is ignored.
    /// </summary>
    public static void PlayAt(uint source, long deviceTime)
    {
        if (playAtTime != null) playAtTime(source, deviceTime);
        else Play(source);
    }

    /// <summary>
    /// Returns 0 if filters are not available. That is also OpenAL's number for no filter, and
    /// SetLowPass ignores it.
    /// </summary>
    public static uint NewLowPass()
    {
        uint filter = 0;
        if (genFilters == null) return 0;
        genFilters(1, &filter);
        filterInt(filter, FilterType, LowPass);
        return filter;
    }

    /// <summary>
    /// Sets the gain of the high frequencies, where 1 leaves them unchanged and lower values muffle
    /// the sound. A source takes over a filter's settings when DirectFilter is set on it, so a
    /// change is heard only after setting that again.
    /// </summary>
    public static void SetLowPass(uint filter, float highs)
    {
        if (filter != 0) filterFloat(filter, LowPassGainHf, highs);
    }
}

namespace Sorvik.Engine;

// Opening the output. Loudspeakers can be unplugged and come back, and the player can choose others while the game runs.
public static unsafe partial class AudioMixer
{
    private const double SecondsBetweenLooks = 2;

    private readonly record struct Opened(nint Device, nint Context, string Names);

    private static nint device, context;
    private static int contextNumber;
    private static string deviceNames = "";
    private static bool followsDevice;
    private static long lastClock;
    private static double nextLook;

    // Systems take up to a second to answer, so both run beside the frames. While one opens, the mixer has no device and calls nothing.
    private static Task<bool>? looking;
    private static Task<Opened>? opening;

    /// <summary>Opens the output. Without a sound device it logs a line and stays silent until there is one.</summary>
    /// <param name="rate">Samples a second, only for memory. Most loudspeakers run at 48 kHz.</param>
    public static void Open(AudioOutput output, int rate = 48000)
    {
        Close();
        Rate = rate;
        if (output == AudioOutput.None) return;
        try
        {
            Al.SilenceDriver();
            Use(output == AudioOutput.Memory ? OpenMemory() : OpenDevice(), output);
        }
        catch (DllNotFoundException error)
        {
            Log.Warn($"The sound library is missing: {error.Message}");
            return;
        }
        if (context == 0) Log.Warn("There is no sound device; the game is silent");
        followsDevice = output == AudioOutput.Device;
    }

    public static void Close()
    {
        followsDevice = false;
        looking?.Wait();
        if (opening != null) (device, context, _) = opening.Result;
        (looking, opening) = (null, null);
        Close(LetGo());
    }

    private static Opened OpenMemory()
    {
        // No limiter, so that measurements show piled-up explosions.
        int* attributes = stackalloc int[] { Al.Frequency, Rate, Al.FormatChannels, Al.StereoOutput, Al.FormatType, Al.FloatOutput, 0 };
        nint opened = Al.OpenMemoryDevice(null);
        return new Opened(opened, opened == 0 ? 0 : Al.CreateContext(opened, attributes), "");
    }

    private static Opened OpenDevice()
    {
        // The limiter protects loudspeakers from piled-up explosions.
        int* attributes = stackalloc int[] { Al.OutputLimiter, 1, 0 };
        string names = Al.DeviceNames();
        nint opened = Al.OpenDevice(null);
        return new Opened(opened, opened == 0 ? 0 : Al.CreateContext(opened, attributes), names);
    }

    private static void Use(Opened opened, AudioOutput output)
    {
        (device, context, deviceNames) = opened;
        (nextLook, lastClock) = (Time + SecondsBetweenLooks, -1);
        if (context == 0) return;
        Al.MakeCurrent(context);
        Al.LoadExtensions(device);
        Al.DistanceModel(Al.InverseDistanceClamped);
        contextNumber++;
        for (int i = 0; i < VoiceCount; i++)
        {
            uint id;
            Al.GenSources(1, &id);
            voices.Add(new Voice { Id = id, Filter = Al.NewLowPass() });
        }
        Output = output;
        clockOffset = Al.ClockOf(device) - (long)(Time * 1e9);
    }

    /// <summary>Takes the device from the mixer. Sources play on unheard, as on a machine without sound.</summary>
    private static Opened LetGo()
    {
        foreach (var voice in voices)
            if (voice.Source != null) voice.Source.Voice = -1;
        voices.Clear();
        if (context != 0) Al.MakeCurrent(0);
        var last = new Opened(device, context, deviceNames);
        (device, context, Output) = (0, 0, AudioOutput.None);
        return last;
    }

    private static void Close(Opened last)
    {
        if (last.Context != 0) Al.DestroyContext(last.Context);
        if (last.Device != 0) Al.CloseDevice(last.Device);
    }

    private static void FollowDevice()
    {
        if (!followsDevice) return;
        if (opening is { IsCompleted: true })
        {
            Use(opening.Result, AudioOutput.Device);
            opening = null;
            if (context == 0) return;
            Log.Info("The sound device has changed");
            foreach (var source in World.Current.FindAll<AudioSource>())
                if (source.IsPlaying) source.PlaybackTime = source.PlaybackTime;
        }
        else if (looking is { IsCompleted: true })
        {
            bool mustOpen = looking.Result;
            looking = null;
            nextLook = Time + SecondsBetweenLooks;
            if (!mustOpen) return;
            var last = LetGo();
            opening = Task.Run(() =>
            {
                Close(last);
                return OpenDevice();
            });
        }
        else if (looking == null && opening == null && Time >= nextLook) looking = Task.Run(MustOpenAnew);
    }

    private static bool MustOpenAnew()
    {
        string names = Al.DeviceNames();
        // Trying in vain every two seconds would fill the console on Linux. A sound server that was restarted lists nothing, though.
        if (context == 0) return names == "" || names != deviceNames;
        // A lost device takes no more sound, so its clock stands still.
        long clock = Al.ClockOf(device);
        if (clock == lastClock) return true;
        lastClock = clock;
        return Default(names) != Default(deviceNames);

        static string Default(string names) => names.Split('\n')[0];
    }
}

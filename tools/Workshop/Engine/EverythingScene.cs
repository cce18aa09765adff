using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// All features of the engine at once: two thousand boxes on a bent road in fog, sixty figures, twenty thrown ones, particles, a popup over
/// a list, texts, and moving sounds. Its cost is the most that a run may cost.
/// </summary>
internal static class EverythingScene
{
    private const int Routines = 300;

    public static void Build()
    {
        Bend.Amount = new Vector2(2.2f, 0.6f);
        RoadScene.AddRoad();
        RoadScene.AddCamera(drives: false);
        RoadScene.AddBoxes();
        RoadScene.AddExplosion();
        FigureScenes.AddCrowd();
        FigureScenes.AddRagdolls();
        new Node("Sounds").Add(new Sounds());
        var busy = new Node("Routines").Add(new Host());
        for (int i = 0; i < Routines; i++) busy.Run(Forever(i));

        var root = InterfaceStage.Build(overScene: true);
        root.LocalScale = new Vector3(0.45f, 0.45f, 1);
        root.LocalPosition = new Vector3(-380, 180, 0);
        ListScene.Build(root);
        root.Text(900, -900, "Убей 30 зомби  ÁRVÍZTŰRŐ", TextStyles.NameGold, 90);
    }

    private static IEnumerator<Wait> Forever(int number)
    {
        while (true) yield return number % 2 == 0 ? Wait.Frame : Wait.Seconds(0.1f);
    }

    private sealed class Host : Component;

    /// <summary>An engine that passes from left to right, and a siren whose second tone follows the first without a gap.</summary>
    private sealed class Sounds : Component, IStep
    {
        private AudioSource passing = null!, first = null!, second = null!;

        protected override void OnFirstFrame()
        {
            if (Camera.Main is { } camera) camera.Node.Add(new AudioListener());
            passing = new Node("Passing", Node).Add(new AudioSource { Clip = Tone(110, 1), InWorld = true, Loop = true, Volume = 0.4f });
            first = Node.Add(new AudioSource { Clip = Tone(440, 0.5f), Volume = 0.1f });
            second = Node.Add(new AudioSource { Clip = Tone(660, 0.5f), Volume = 0.1f });
            passing.Play();
            Every(0, 2, () =>
            {
                first.Play();
                second.PlayAt(AudioMixer.Time + first.Clip!.Length);
            });
        }

        public void Step() => passing.Node.Position = new Vector3(20 * MathF.Sin((float)Clock.Time), 1, 8);

        private static SoundClip Tone(float pitch, float seconds)
        {
            var samples = new short[(int)(Tape.Rate * seconds)];
            for (int i = 0; i < samples.Length; i++) samples[i] = (short)(9000 * MathF.Sin(MathF.Tau * pitch * i / Tape.Rate));
            return new SoundClip($"tone {pitch}", samples);
        }
    }
}

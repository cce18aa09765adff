using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>
/// The HUD of a run over an empty road, with a simulated driver who kills, shoots and runs out of fuel quickly.
/// Every value changes, so that looks and costs can be judged without driving.
/// </summary>
internal static class HudScene
{
    public static void Build(GameMode.eLevelMode mode)
    {
        RoadScene.AddRoad();
        // No post-processing, which would cost more than all the rest.
        new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 0), LocalEuler = new Vector3(15.5f, 0, 0) }
            .Add(new Camera { FieldOfView = 45, Far = 300 });
        var screens = GalleryScene.StartGame();
        screens.HideTopBar();
        screens.HideBackgrounds(isForce: false);
        screens.GUICamera!.Clear = ClearMode.DepthOnly;
        var entry = MissionSystem.MissionLevels.Find(entry => entry.LevelMode == mode && entry.missions.Count > 0)!;
        MissionSystem.Select(entry.tier, entry.levelID);
        var hud = Templates.Build("GUI_HUD", null, GUI_HUD.Build).Get<GUI_HUD>()!;
        hud.InitLevel(entry);
        hud.Node.Add(new Driver(hud, mode));
    }

    private sealed class Driver(GUI_HUD hud, GameMode.eLevelMode mode) : Component, IStep
    {
        private float time;
        private int combo, shouts;

        protected override void OnFirstFrame()
        {
            hud.EnableBeastMode(true);
            hud.SetTurretVisible(mode == GameMode.eLevelMode.turret);
            hud.SetWeaponVisible(mode != GameMode.eLevelMode.turret);
            hud.SetBeastModeVisible(mode != GameMode.eLevelMode.turret);
            if (mode != GameMode.eLevelMode.turret) return;
            hud.SetControlsVisible(false);
            Run(hud.TurretTutorial());
        }

        public void Step()
        {
            time += Clock.Delta;
            float fuel = 100 - time * 6 % 100, rage = time * 12 % 130;
            hud.SetScore(128_460 + time * 900);
            hud.SetDistance(time * 38);
            hud.SetFuel(fuel, 165);
            hud.SetArmor(mode == GameMode.eLevelMode.challenge ? 3 - (int)(time / 4) % 4 : 120 - (int)(time * 5) % 120,
                mode == GameMode.eLevelMode.challenge ? 3 : 120);
            hud.SetLowFuelVisible(fuel < 30, force: false);
            hud.SetBeastModeProgress(Math.Min(rage, 100), rage > 100, force: false);
            hud.SetWeaponProgress(Math.Min(time % 4 / 3, 1), time % 4 < 0.4f, 4, force: false);
            hud.SetChallengeParameter(time * 3 % 100);
            hud.SetTurretAmmo(30 - (int)(time * 8) % 30);
            hud.SetKillcount((int)(time * 2));
            hud.SetEnduranceParameterDistance(time * 38);
            if (time > 5) hud.HideControlComponents();
            Count();
            if (time < shouts * 3 + 1 || mode == GameMode.eLevelMode.turret) return;
            Shout(shouts++);
        }

        /// <summary>Three kills a second, and now and then a pause that costs the combo.</summary>
        private void Count()
        {
            const float round = 8, kills = 6;
            float now = time % round;
            if (now < kills) combo = (int)(now * 3);
            else if (combo > 0)
            {
                hud.SetComboLose(combo, combo * 200, addScore: true);
                combo = 0;
            }
            hud.SetCombo(combo);
            hud.SetComboProgress(1 - now * 3 % 1);
        }

        private void Shout(int number)
        {
            switch (number % 4)
            {
                case 0: hud.ShowExtraScore(Localization.Localize("HUD_extra_score_headshot"), 3, 1500); break;
                case 1: hud.AddCompletedMission("Kill 15 zombies in one ride"); break;
                case 2: hud.ShowBeastModeActivated(); break;
                default: hud.PlayStrikerWarning(); break;
            }
        }
    }
}

/*
 * Looks up the names that game data holds as plain text and fails with the name that leads
 * nowhere. The first test gathers pictures, materials, templates and characters from a started
 * run, because the storage is reached through CGame.Instance. The second checks that a turret
 * stage's arena lives only as long as its world.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Rules and data name pictures, templates and materials by text; a wrong name would only show as something missing.</summary>
public sealed class NamedContentTests : RunFixture
{
    [Fact]
    public void Everything_that_the_data_names_exists()
    {
        StartRun();
        var root = CGame.Instance!;
        var storage = root.storage!;
        // OfType leaves out the levels that have no turret data.
        var turrets = MissionSystem.MissionLevels.Select(entry => entry.turretModeData).OfType<TurretModeData>().ToList();
        string[] pictures =
        [
            .. MissionSystem.MissionLevels.OfType<GMEndurance>().Select(entry => entry.GetTexturePath()),
            .. storage.tierDatas.Select(chapter => chapter.TierBgTextureString),
            .. storage.BoxPics.Concat(storage.characters.Select(character => character.CharacterPic))
                .Select(picture => picture.resourceName),
        ];
        Assert.All(pictures, name => Assert.True(Assets.Has(name), name));
        Assert.All(turrets, turret => Assert.NotNull(NamedMaterials.Find(turret.skyboxMaterial!)));
        // A horizon is optional and a missing one is skipped, but one that is given must name a
        // template that can be created.
        Assert.All(turrets.Select(turret => turret.horizon).OfType<TurretHorizon>(), end => Assert.NotNull(Templates.Create(end.Template)));
        Assert.All(storage.characters, character => Assert.NotNull(storage.GetCharacter3D(character.CharacterId)));
        Assert.All([storage.go_controller_cursor, storage.guiTutorialButtonFocusEffect], name => Assert.NotNull(Templates.Create(name)));
        Assert.All(new object?[] { root.GarageCubemap, root.WorldCubemap, storage.GetCharacter(eCharacterId.me)?.Info }, Assert.NotNull);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_turret_stage_has_its_arena_and_takes_it_along_when_it_ends()
    {
        StartRun(eTier.gm_turret, 40001);
        Assert.Same(Entry(eTier.gm_turret, 40001).turretModeData, TurretArena.instance!.GetTurretModeData());
        World.Current.Clear();
        // The static instance must be let go with the world, or the next run would find an arena
        // that is gone.
        Assert.Null(TurretArena.instance);
        Assert.Empty(Errors);
    }
}

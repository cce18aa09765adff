/*
 * Drives the menus' tutorial logic through state that the tests write themselves: the current id
 * and the completed ones in User, and the step index in ActualTutorialIdx. A test sets that state,
 * calls an entry point such as Show, Start, Complete or a check, then compares the state and the
 * list of open screens with what it expects. The state is shared, so each test puts the values it
 * depends on in place first.
 */
using Sorvik.Engine;
using static Sorvik.Game.MenuTutorial;

namespace Sorvik.Game.Tests;

/// <summary>Which tutorial is current, which step is shown, and the explainers that come once.</summary>
public sealed class MenuTutorialTests : RunFixture
{
    private static GUI_2D Screens => GUI_2D.Instance!;

    public MenuTutorialTests() => StartParked();

    [Fact]
    public void Only_the_next_step_of_the_current_one_is_shown_and_only_once()
    {
        User.RemoveTutorial(eID.combo);
        User.ActualTutorialId = eID.combo;
        // Step 1 is not next while the index is 0, and jumpeZombie is not the current tutorial, so
        // neither call opens a screen.
        Show(eID.combo, 1);
        Show(eID.jumpeZombie, 0);
        Assert.Equal((0, 0), (Screens.guis.Count, ActualTutorialIdx));
        Show(eID.combo, 0);
        // The call before opened step 0 and moved the index to 1, so this repeat is refused and
        // the count stays at 1.
        Show(eID.combo, 0);
        Assert.Equal((1, 1), (Screens.guis.Count, ActualTutorialIdx));
    }

    [Theory]
    [InlineData(eID.revive)]
    [InlineData(eID.outOfEnergy)]
    public void One_whose_screen_is_not_there_ends_quietly(eID id)
    {
        // Removes the completed mark, so that the assertion can only pass if Start sets it.
        User.RemoveTutorial(id);
        Start(id);
        Assert.Equal((true, eID.none, 0), (User.IsCompletedTutorial(id), User.ActualTutorialId, Screens.guis.Count));
    }

    [Theory]
    [InlineData(eID.upgradeFuel, eID.none, eID.upgradeArmor)]
    [InlineData(eID.upgradeFuel, eID.upgradeArmor, eID.none)]
    [InlineData(eID.buyWeapon, eID.none, eID.buyMagazine)]
    [InlineData(eID.buyMagazine, eID.playAfterBuyWeapon, eID.none)]
    public void Its_successor_follows_unless_it_is_done(eID current, eID done, eID next)
    {
        // When upgradeArmor is done already, upgradeFuel ends in none; the chain does not skip on
        // to a later tutorial.
        User.ForceCompleteTutorial(done);
        (User.ActualTutorialId, ActualTutorialIdx) = (current, 2);
        // Completing one that is not current must leave both the id and the index alone.
        Complete(eID.customization, false);
        Assert.Equal((current, 2), (User.ActualTutorialId, ActualTutorialIdx));
        Complete(current, false);
        Assert.Equal((next, 0), (User.ActualTutorialId, ActualTutorialIdx));
    }

    [Theory]
    [InlineData(eID.quest, 6, false)]
    [InlineData(eID.quest, 7, true)]
    [InlineData(eID.showGameModeChallenge, 1, false)]
    [InlineData(eID.showGameModeChallenge, 2, true)]
    public void Back_on_the_main_menu_what_was_walked_through_is_over(eID id, int step, bool isOver)
    {
        (User.ActualTutorialId, ActualTutorialIdx, freezescrollers) = (id, step, id != eID.quest);
        // Quest is over from step 7 and the challenge one from step 2; a step earlier each stays
        // open. Completion also releases freezescrollers, which only the challenge rows set.
        CheckCompletedTutorials();
        Assert.Equal((isOver, id != eID.quest && !isOver), (User.IsCompletedTutorial(id), freezescrollers));
    }

    [Fact]
    public void The_bare_main_menu_starts_one_at_a_time_and_none_before_a_level_up()
    {
        for (var tier = eTier.tier1; tier <= eTier.tier2; tier++) User.ActualMissionLevel[tier] = 100;
        CheckTutorialsAfterLevelUp();
        Assert.DoesNotContain(eID.tierUnlock, User.CompletedTutorials);

        Screens.guis.Add(new Node("menu").Add(new GUI_MainMenu { isPopup = false }));
        // Holds the first step back, so that the tutorial can be seen as the current one.
        Screens.guis.Insert(0, new Node("alone").Add(new GUI_InfoPopup { isOnlyOnePopup = true }));
        Screens.guis[0].Node.SetActive(false);
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (eTier.tier1, 1);
        // The main menu is there now, but the pending level up of tier1 holds every tutorial back.
        CheckTutorialsAfterLevelUp();
        Assert.Equal(eID.none, User.ActualTutorialId);

        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (eTier.none, 0);
        foreach (var due in (eID[])[eID.tierUnlock, eID.showGameModeExplore, eID.showGameModeEndurance,
            eID.showGameModeChallenge, eID.showGameModeTurret])
        {
            // Each check starts just one, and the next in this order comes only after Complete has
            // cleared the current one.
            CheckTutorialsAfterLevelUp();
            Assert.Equal(due, User.ActualTutorialId);
            Complete(due, false);
        }
    }

    [Fact]
    public void A_screen_is_explained_once_and_waits_for_it()
    {
        var first = Screens.Run(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.challenge));
        // The mark is stored when the routine starts, before the player closes the explainer.
        Assert.Equal(4, Settings.GetInt("NewMenuTut"));
        Seconds(1);
        Assert.True(first.IsRunning);
        Press(Key.Escape);
        Until(() => !first.IsRunning, 1);
        Assert.False(Screens.Run(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.challenge)).IsRunning);
        // The mark of one type must not silence another.
        Assert.True(Screens.Run(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.garage)).IsRunning);
    }
}

/*
 * Stages scenes of the town by day and at its edges: the start, building, a walk, dusk, dawn, a
 * new chapter, talk and levelling up. A method marked as a moment prepares the game at once and
 * returns an action that plays the scene. Steps that may take a varying time are awaited by a
 * condition, and fixed runs leave time for what moves afterwards.
 */
namespace Duskmere.Playtest;

/// <summary>What moves in the town, from the start of the game to the next morning.</summary>
internal static class TownMoments
{
    [Moment("Town/Start")]
    private static Action Start(DrivenGame game)
    {
        game.SkipToChapter(5);
        game.Start();
        return () =>
        {
            game.AwaitFirstDay();
            game.RunFor(3);
        };
    }

    [Moment("Town/Build")]
    private static Action Build(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.Level.mainBuilding.LoadData(2, BuildingSkillId.MainBase);
        // The wood is there before the menu opens, so that the price can be paid when its button
        // is tapped.
        game.Hero.playerWood.GainWood(5000);
        game.OpenMenuOf(game.AddPlot("tower", new Vector2(12, -16)));
        game.RunFor(1);
        return () =>
        {
            game.Tap("btn_price");
            game.RunFor(1.5f);
            game.Hold(Key.S, 0.5f);
            game.RunFor(0.5f);
        };
    }

    [Moment("Town/BuildDojo")]
    private static Action BuildDojo(DrivenGame game)
    {
        game.OwnEveryBuilding();
        game.StartEmptyTown();
        game.Hero.playerWood.GainWood(5000);
        game.OpenMenuOf(game.AddPlot("dojo", new Vector2(12, -16)));
        game.RunFor(1);
        return () =>
        {
            game.Tap("btn_price");
            game.RunFor(1);
        };
    }

    /// <summary>Past the plots, from one end of the town to the other.</summary>
    [Moment("Town/Walk")]
    private static Action Walk(DrivenGame game)
    {
        game.StartBattle(StageIds.OfChapter(5));
        // With the queue off, no popup from it comes between the keys and the walk.
        game.Lobby.popupQueue.Enabled = false;
        game.RunFor(2);
        return () =>
        {
            // Three seconds to the right undo the 1.5 to the left and go as far again on the other
            // side, while the ways up and down cancel out. Unhindered, he ends 1.5 seconds' walk
            // to the right of his start.
            game.Hold(Key.A, 1.5f);
            game.Hold(Key.W, 1.5f);
            game.Hold(Key.D, 3);
            game.Hold(Key.S, 1.5f);
        };
    }

    [Moment("Town/Dusk")]
    private static Action Dusk(DrivenGame game)
    {
        game.StartBattle(StageIds.OfChapter(5));
        game.BuildEverything();
        return () =>
        {
            game.Tap("startWaveButton");
            game.RunFor(1);
            // The first button may bring on the night by itself or ask for a second one. A tap on
            // the second is made only if it is still not night after a second.
            if (!game.IsNight)
                game.Tap("fightBtn");
            game.RunFor(5);
        };
    }

    /// <summary>Over a town of which a part lies in ruins.</summary>
    [Moment("Town/Dawn")]
    private static Action Dawn(DrivenGame game)
    {
        // Set before the battle starts, so that the offer holds from its beginning.
        game.OffersDailyTownMod = true;
        game.StartBattle(StageIds.OfChapter(5));
        game.BuildEverything();
        game.StartNight();
        // Takes places 0, 2, 4 and so on: of five buildings, three fall and two stand.
        foreach (var building in game.Level.listBuilding.Where((_, place) => place % 2 == 0))
            building.health.AutoKill();
        game.RunFor(3);
        return () =>
        {
            game.Level.EndCurrentWave();
            // The popup is awaited before the tap, which would otherwise have nothing to close.
            // Day is awaited only after it.
            game.RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);
            game.RunFor(1);
            game.TapAway();
            game.RunUntil(() => game.IsDay);
            game.RunFor(3);
        };
    }

    /// <summary>Of a new player, who is spoken to while his winnings fly.</summary>
    [Moment("Town/FirstDawn")]
    private static Action FirstDawn(DrivenGame game)
    {
        game.Start();
        // Nobody skips a chapter here, so the bot plays a new player's first night. It must stop
        // while the popup is still up, because closing it is the action's first step.
        new Bot(game).PlayUntil(() => game.IsNight && UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        game.RunFor(1);
        return () =>
        {
            game.TapAway();
            game.RunFor(3);
        };
    }

    [Moment("Town/NewChapter")]
    private static Action NewChapter(DrivenGame game)
    {
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1));
        game.StartNight();
        // StrikeEnemiesDown can only strike those that are there, so the single wave must have
        // brought some first.
        game.RunUntil(() => game.Enemies.Count > 0);
        return () =>
        {
            game.StrikeEnemiesDown();
            var bot = new Bot(game);
            bot.PlayUntil(() => Scene.Find<ResultPopup>() is not null);
            // Both are needed: the stage has to have moved on, and its town has to be open. The
            // bot gets past the result by itself.
            bot.PlayUntil(() => SelectedMap.Stage.stageID > DrivenGame.SecondStage && DrivenGame.IsTownOpen);
            game.RunFor(3);
        };
    }

    /// <summary>One of the townsfolk says two lines, and another answers.</summary>
    [Moment("Town/Talk")]
    private static Action Talk(DrivenGame game)
    {
        game.StartEmptyTown();
        return () =>
        {
            game.Battle.npcTutorialPanel.ShowDialogs([33, 34, 35], null);
            // One push for each of the three dialogs, so the count has to follow the list above.
            // With the last wait it makes four times 1.2 seconds, or 4.8.
            for (var line = 0; line < 3; line++)
            {
                game.RunFor(1.2f);
                game.PushKey(Key.Space);
            }
            game.RunFor(1.2f);
        };
    }

    /// <summary>A town mod is chosen, and then a skill.</summary>
    [Moment("Town/LevelUp")]
    private static Action LevelUp(DrivenGame game)
    {
        game.StartEmptyTown();
        game.StartNight();
        return () =>
        {
            game.Battle.levelUpUI.OnLevelUp();
            game.RunFor(2.5f);
            // Both choices are tapped in the same list of entries, the second entry first and then
            // the first one. The second between them gives the next choice time to come up.
            game.Tap(game.Battle.levelUpUI.listTownModEntry[1].selectButton.Node);
            game.RunFor(1);
            game.Tap(game.Battle.levelUpUI.listTownModEntry[0].selectButton.Node);
            game.RunFor(1);
        };
    }
}

/*
 * Plays random but repeatable runs of a whole game and checks after each step that the hero has
 * lost nothing. Do performs one action and compares the held skills before and after; Return
 * leaves the battle in some way, comes back, and compares the printed figures of hero and town.
 * Choices come from one seeded Random, and the story records each step, so a failure prints the
 * path that led to it. Start has to run first, as it creates the game and the dice that the other
 * methods use.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>
/// Runs in which the hero learns, builds, fights, and changes what he wears, in any order. Nothing that he holds is ever
/// there twice, lower or gone, and each way back leads to the same hero in the same town.
/// </summary>
public sealed class RandomRunTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    /// <summary>
    /// One entry for each step, printed when a check fails. Helpers append to the last entry, so
    /// they may run only after Do or Return has added one.
    /// </summary>
    private readonly List<string> story = [];
    /// <summary>
    /// Not fixed for a run: Restart puts the reopened game here.
    /// </summary>
    private DrivenGame game = null!;
    private Random dice = null!;

    private static SkillGenerator Skills => SkillGenerator.Instance;

    [Theory, InlineData(0), InlineData(1000)]
    public void NothingThatTheHeroDoesOrWearsIsForgotten(int seed)
    {
        Start(seed + EngineTest.DefaultSeed);
        for (var step = 0; step < 12; step++)
        {
            // An action listed twice is twice as likely, so levelling up and dressing each have 2
            // chances in 11.
            Do(
                Pick<Action>(
                    LevelUp,
                    LevelUp,
                    OpenChest,
                    Evolve,
                    Build,
                    RaiseBase,
                    PickMod,
                    Fight,
                    LoseNight,
                    Dress,
                    Dress
                )
            );
            // About every second step is followed by a way out and back, which must change
            // nothing.
            if (dice.Next(2) == 0)
                Return(Pick<Action>(Restart, Reload, Retreat, PlayTrial, DressAndBack, ChangeGunAndBack, RideAndBack));
        }
    }

    public void Dispose()
    {
        // The game goes first, since it works in this folder.
        game.Dispose();
        folder.Dispose();
    }

    private void Start(int seed)
    {
        // Set before the game boots, because the edit of new players below already draws rarities
        // from it.
        dice = new Random(seed);
        game = new DrivenGame(seed, folder.Location);
        game.SkipToChapter(14);
        game.Server.EditNewPlayers(player =>
        {
            // One of each item that has runes, at a random rarity, so that dressing has pieces to
            // choose from.
            foreach (var item in RuneRow.ReadAll("gear_runes").Select(row => row.Item).Distinct())
                player.Inventory.Add(
                    item,
                    Pick(Rarity.Good, Rarity.Better, Rarity.Excellent, Rarity.Epic, Rarity.Legend)
                );
            // Two mounts, so that there is one to change to whichever he rides.
            foreach (var mount in (int[])[MountId.Bear, MountId.Horse])
                player.Mounts.Unlocked.TryAdd(mount, new());
        });
        PlayerDataPrefabs.NumberTutBattle = 999;
        game.Boot();
        game.AwaitFreeDay();
    }

    private void Do(Action act)
    {
        var before = Levels();
        // Added before the action runs, so that the action can append its own details.
        story.Add(act.Method.Name);
        act();
        game.CloseOffers();
        game.Level.SaveBattleData();
        var now = Levels();
        story[^1] += $": {string.Join(' ', now)}";
        // Changing gear may rightly take skills away, so it is exempt. Delegates compare by target
        // and method, which is why this test works on a fresh method group.
        if (act != Dress)
            Assert.True(before.All(skill => IsKept(skill.Key, skill.Value)), string.Join('\n', story));

        // A skill is kept if its level is no lower, or if it is an attack whose evolution is now
        // held. Level 3 turning into 4 passes and 3 turning into 2 fails; a missing passive fails
        // too.
        bool IsKept(int id, int level) =>
            now.TryGetValue(id, out var present)
                ? present >= level
                : GameDataManager.skill.activeSkillsDict.TryGetValue(id, out var grown) && now.ContainsKey(grown.evoId);

        // Throws if one is held twice.
        static Dictionary<int, int> Levels() =>
            Skills.skillSelecteds.ToDictionary(skill => skill.id, skill => skill.currentLevel);
    }

    private void Return(Action leaveAndReturn)
    {
        // Lets short effects of the last action run out before the figures are taken.
        game.RunFor(2);
        string[] before = [.. Figures()];
        story.Add(leaveAndReturn.Method.Name);
        leaveAndReturn();
        game.CloseOffers();
        game.RunFor(3);
        string[] now = [.. Figures()];
        // Lines are paired by position and compared word by word. Numbers may differ by less than
        // a ten-thousandth of the old value: 1000 may become 1000.05, but not 1000.2.
        string[] changes =
        [
            .. before
                .Zip(now)
                .Where(pair => !AreAlike(pair.First, pair.Second))
                .Select(pair => $"{pair.First} -> {pair.Second}"),
        ];
        // Zip stops at the shorter list, so the lengths are compared as well; otherwise a line
        // missing at the end would go unnoticed.
        Assert.True(before.Length == now.Length && changes.Length == 0, string.Join('\n', [.. story, .. changes]));

        // Bonuses that are added up in another order differ in their last digits.
        static bool AreAlike(string line, string other) =>
            line.Split(' ')
                .Zip(other.Split(' '))
                .All(pair =>
                    pair.First == pair.Second
                    || float.TryParse(pair.First, out var was)
                        && float.TryParse(pair.Second, out var present)
                        && MathF.Abs(was - present) < 1e-4f * MathF.Abs(was)
                );
    }

    private IEnumerable<string> Figures() =>
        [
            $"day {game.Level.currentWave}, wood {game.Hero.playerWood.totalWood}",
            // A reach stays when the bonus within it goes, and some gear lets every few shots pierce.
            .. game.BattleFigures.Where(line =>
                !line.Contains(nameof(IG_Battle_Bonus.range_bonus_atk_crew))
                && !line.StartsWith($"{StatType.Piercing} ")
            ),
        ];

    private void LevelUp() => Skills.Take(Pick([.. Skills.GetRandom(3)]));

    /// <summary>
    /// All the skills rolled are taken, whether one, three or five.
    /// </summary>
    private void OpenChest() => new SkillDraw(Pick(1, 3, 5)).skillLuckyRoll.ForEach(Skills.Take);

    /// <summary>
    /// Raises a random held attack to the top and then takes its evolution; without any attack the
    /// step does nothing.
    /// </summary>
    private void Evolve()
    {
        if (Skills.skillSelecteds.OfType<ActiveSkill>().ToArray() is not { Length: > 0 } attacks)
            return;
        var attack = Pick(attacks);
        while (attack.currentLevel < SkillDraw.TopLevel)
            Skills.Take(attack);
        Skills.Take(Skills.GetSkillById(attack.evoId)!);
    }

    private void Build()
    {
        // Enough wood that the choice of building does not hang on what earlier steps have spent.
        game.Hero.playerWood.GainWood(3000);
        game.BuildSomething(dice);
    }

    private void RaiseBase()
    {
        // When the base cannot be raised now, the step passes without effect.
        if (BuildingUtils.CanUpgrade(game.Level.mainBuilding))
            game.Level.mainBuilding.OnConfirm(game.Level.mainBuilding.currentSkill!);
    }

    private void PickMod()
    {
        var mods = TownModManager.Instance;
        // Some end by themselves after a minute.
        var mod = Pick([
            .. mods.dataConfigs.townModConfig.Where(mod =>
                !mods.pickedDict.ContainsKey(mod) && mod.id is not (14100089 or 14100091 or 14100092)
            ),
        ]);
        story[^1] += $" {mod.id}";
        mods.PickTownMod(mod.id, game.Level.currentWave);
    }

    private void Fight()
    {
        // Winning the last wave would leave no following day to go on with.
        if (game.Level.IsLastWave)
            return;
        game.StartNight();
        // Five targets in a slanting row, from (3, 0) to (7, 4) away from the hero.
        for (var i = 0; i < 5; i++)
            game.SpawnDummy(game.Hero.Position + new Vector2(3 + i, i));
        game.RunFor(5);
        game.WinNight();
        game.AwaitFreeDay();
    }

    private void LoseNight()
    {
        game.LoseNight();
        game.Tap("Try again");
        game.RunUntil(() => game.IsDay);
        game.AwaitFreeDay();
    }

    private void Restart()
    {
        // Reopen returns another game, and every later step, Dispose included, has to work on that
        // one.
        game = game.Reopen();
        game.AwaitFreeDay();
    }

    private void Reload()
    {
        var left = game.Battle;
        ControlMoveScene.LoadMorning();
        game.RunUntil(() => left.IsDestroyed);
        game.AwaitFreeDay();
    }

    private void Retreat()
    {
        game.StartNight();
        game.RunFor(3);
        // Gained during a night that is then abandoned, so it must be gone again by the morning
        // that Return compares.
        LevelUp();
        game.Retreat();
        game.AwaitFreeDay();
    }

    private void PlayTrial()
    {
        game.EnterMode(PlayMode.Trials);
        game.Retreat();
        game.AwaitFreeDay();
        // Leaving the trial ends on the mode screen, which has to be closed before the home tab is
        // chosen.
        game.Press(Scene.Find<ModeScreen>()!.closeButton!);
        game.SelectTab(BottomTabGroup.Home);
    }

    private void Dress()
    {
        var slot = AnySlot();
        // One time in four the item is 0, which matches no owned piece and so leaves the slot
        // empty.
        Wear((slot, dice.Next(4) == 0 ? 0 : AnotherFor(slot)));
    }

    private void DressAndBack()
    {
        var slot = AnySlot();
        // Read before the change; it is 0 for an empty slot, and wearing 0 empties it again.
        var worn = WornIn(slot);
        Wear((slot, dice.Next(2) == 0 ? 0 : AnotherFor(slot)));
        Wear((slot, worn));
    }

    /// <summary>The morning is loaded again, with whatever else he has changed.</summary>
    private void ChangeGunAndBack()
    {
        var slot = AnySlot();
        var (gun, piece) = (WornIn(EquipmentEquipSlot.Weapon), WornIn(slot));
        Wear((EquipmentEquipSlot.Weapon, AnotherFor(EquipmentEquipSlot.Weapon)), (slot, AnotherFor(slot)));
        Wear((EquipmentEquipSlot.Weapon, gun), (slot, piece));
    }

    private void RideAndBack()
    {
        var ridden = game.Server.ReadPlayer().Mounts.Ridden;
        // Whoever rides the bear gets the horse and anyone else the bear; then the first mount
        // comes back.
        foreach (var mount in (int[])[ridden == MountId.Bear ? MountId.Horse : MountId.Bear, ridden])
            ChangeLoadout(player => player.Mounts.Ridden = mount);
    }

    /// <summary>
    /// Next leaves out its upper bound, so this covers the slots after Weapon and before Tower1.
    /// </summary>
    private EquipmentEquipSlot AnySlot() =>
        (EquipmentEquipSlot)dice.Next((int)EquipmentEquipSlot.Weapon + 1, (int)EquipmentEquipSlot.Tower1);

    private static int WornIn(EquipmentEquipSlot slot) =>
        EquipmentDataHelper.GetBasicEquipedData(slot)?.equipmentId ?? 0;

    /// <summary>
    /// The worn item is left out, so the result is a real change.
    /// </summary>
    private int AnotherFor(EquipmentEquipSlot slot) =>
        Pick([
            .. EquipmentDataHelper
                .listBasicItems.Where(item => (int)item.equipmentType == (int)slot)
                .Select(item => item.equipmentId)
                .Where(item => item != WornIn(slot)),
        ]);

    private void Wear(params (EquipmentEquipSlot Slot, int Item)[] pieces)
    {
        story[^1] += $" {string.Join(' ', pieces)}";
        ChangeLoadout(player =>
        {
            foreach (var (slot, item) in pieces)
            {
                // Emptied first, so the slot stays bare when no owned piece has this item id. The
                // slot stores the id of the owned piece, not of the item.
                player.Inventory.Slots.Remove(slot);
                if (player.Inventory.Items.Find(owned => owned.ItemId == item) is { } piece)
                    player.Inventory.Slots[slot] = piece.Id;
            }
        });
    }

    /// <summary>As when he comes back from the screens that change it.</summary>
    private void ChangeLoadout(Action<Player> change)
    {
        // Both are kept from before the edit: a new profile object shows that the answer has
        // arrived, and the old battle shows whether it was replaced.
        var (left, profile) = (game.Battle, GameDataManager.LoginData);
        game.Lobby.loadoutWatch.Check();
        game.RunFor(0.2f);
        game.Server.EditPlayer(change);
        Protocol_Set.Protocol_GetProfile_Request(profile.token, GameDataManager.ReloadLoginData);
        game.RunUntil(() => GameDataManager.LoginData != profile);
        MountsManager.ShareInstance.RefreshData();
        game.RunFor(0.5f);
        game.Lobby.loadoutWatch.Check();
        game.RunFor(2);
        // Not every change loads the battle again. The wait applies only if loading has begun or
        // is already over, as it would otherwise never end.
        if (left.IsDestroyed || game.Lobby.loadingScenePanel.active)
            game.RunUntil(() => left.IsDestroyed);
        game.AwaitFreeDay();
    }

    /// <summary>
    /// An empty list throws, so callers must leave at least one choice.
    /// </summary>
    private T Pick<T>(params T[] choices) => choices[dice.Next(choices.Length)];
}

namespace Duskmere.Playtest;

/// <summary>Pushes the hero into the buildings of a finished town by stick, and tells how he gets along them.</summary>
internal sealed class WalksCommand : ICommand
{
    private const int Frames = 90,
        EscapeFrames = 40;

    /// <summary>World units from a building's middle, for where a walk begins and for what it makes for.</summary>
    private const float NearestStart = 3,
        FarthestStart = 7,
        Spread = 3;

    /// <summary>The share of a full step by which one frame's step has to differ from the last one's to be seen as a jerk.</summary>
    private const float Jerk = 0.25f;

    /// <summary>Jerks there and back by which a walk buzzes. Meeting a wall and leaving it again may bring one each.</summary>
    private const int Buzz = 3;

    /// <summary>The share of a chapter's walks that may buzz.</summary>
    private const float Tolerance = 0.05f;

    /// <summary>World units that he must get away from where a walk has ended, in one of the eight directions.</summary>
    private const float Escape = 2;

    public string Usage => "walks CHAPTER[,CHAPTER] [--walks N]";
    public string Summary =>
        "Pushes the hero into the buildings of each chapter's finished town by stick, 400 times or --walks. Fails where he jerks "
        + "off the walls and back in one walk of twenty, or cannot get away from where he has come to.";

    public void Run(Arguments arguments, Report report)
    {
        int count = arguments.Number("--walks", 400);
        foreach (string word in arguments.Value(0, "CHAPTER").Split(','))
        {
            if (!int.TryParse(word, out int chapter) || chapter is < 1 or > LatePlayer.Chapter)
                throw new PlaytestException($"There is no chapter \"{word}\".");
            using var game = new PlaytestGame(arguments);
            game.StartBattle(StageIds.OfChapter(chapter));
            // Its offers would cover the town.
            game.Lobby.popupQueue.Enabled = false;
            game.BuildEverything();
            // He would run into it, and its roll holds the town.
            Scene.FindAll<GoldChest>().ForEach(chest => chest.Node.Hide());

            var dice = new Random(arguments.Number("--seed", 1));
            int buzzing = 0;
            for (int i = 0; i < count; i++)
            {
                var (from, way) = Draw(game, dice);
                if (Walk(game, from, way, Frames) >= Buzz)
                    buzzing++;
                var end = game.Hero.Position;
                if (!Array.Exists(Legs.Ways, way => CanLeave(game, end, way)))
                    report.Fail($"Chapter {chapter}: from {from} the hero got to {end}, and not away again.");
            }
            Console.WriteLine($"chapter {chapter}: {buzzing} of {count} walks buzz");
            if (buzzing >= Tolerance * count)
                report.Fail($"Chapter {chapter}: the hero buzzes against buildings.");
        }
    }

    /// <summary>A place beside some building, and the way to some point of it.</summary>
    private static (Vector2 From, Vector2 Way) Draw(DrivenGame game, Random dice)
    {
        while (true)
        {
            var building = game.Level.listBuilding[dice.Next(game.Level.listBuilding.Count)];
            var from = building.Position + Offset(NearestStart, FarthestStart);
            if (Legs.IsOpen(from))
                return (from, (building.Position + Offset(0, Spread) - from).Normalized);
        }

        Vector2 Offset(float least, float most) =>
            Maths.Direction(dice.NextSingle() * 360) * float.Lerp(least, most, dice.NextSingle());
    }

    private static bool CanLeave(DrivenGame game, Vector2 place, Vector2 way)
    {
        Walk(game, place, way, EscapeFrames);
        return game.Hero.Position.DistanceTo(place) > Escape;
    }

    /// <returns>How often he jerked one way and at once back again.</returns>
    private static int Walk(DrivenGame game, Vector2 from, Vector2 way, int frames)
    {
        game.Hero.Position = from;
        Input.Feed(Input.Latest with { GamepadConnected = true, Stick = way });
        var (jerks, lastStep, lastChange) = (0, Vector2.Zero, Vector2.Zero);
        for (int frame = 0; frame < frames; frame++)
        {
            var before = game.Hero.Position;
            game.RunFrames();
            var step = game.Hero.Position - before;
            var change = frame == 0 ? Vector2.Zero : step - lastStep;
            float least = Jerk * (game.Hero.moveVec * game.Hero.RunningSpeed * Clock.Delta).Length();
            if (change.Length() > least && lastChange.Length() > least && Vector2.Dot(change, lastChange) < 0)
                jerks++;
            (lastStep, lastChange) = (step, change);
        }
        Input.Feed(Input.Latest with { Stick = Vector2.Zero });
        return jerks;
    }
}

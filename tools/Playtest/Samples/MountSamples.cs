/*
 * Catches each mount in mid-skill. The samples differ only in the mount, the key held and the time
 * between the skill's start and that key, all passed to Ride.
 */
namespace Duskmere.Playtest;

/// <summary>The hero on each mount, in the middle of its skill.</summary>
internal static class MountSamples
{
    [Sample("Mounts/Horse")]
    private static void Horse(DrivenGame game) => Ride(game, MountId.Horse, Key.D, 0);

    [Sample("Mounts/Bear")]
    private static void Bear(DrivenGame game) => Ride(game, MountId.Bear, Key.D, 0.2f);

    [Sample("Mounts/Jetpack")]
    private static void Jetpack(DrivenGame game) => Ride(game, MountId.Jetpack, Key.None, 0.5f);

    private static void Ride(DrivenGame game, int mount, Key steering, float lead)
    {
        game.StartRiding(mount);
        game.Hero.Position = new Vector2(-4, 22);
        game.RunFor(4);
        // Five enemies stand 8 units off in a fan, at -60, -30, 0, 30 and 60 degrees.
        for (var i = 0; i < 5; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(i * 30 - 60) * 8, hp: 5000);
        game.Mount.OnButtonSkillClicked();
        game.RunFor(lead);
        // Fed last, so the key is still held while the sample's Settle is played.
        Input.Feed(Input.Latest with { Keys = steering });
    }
}

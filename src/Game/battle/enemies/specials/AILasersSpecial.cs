namespace kwb.AISpecials;

/// <summary>Shows the enemy's child with one tag, and after the wind-up its child with the other.</summary>
public sealed record AILasersSpecial(float windupTime, string windupTag, string laserTag) : WoundUpSpecial(windupTime)
{
    public override void Use(AIComponent enemy, Node target)
    {
        Show(windupTag);
        WindUp(
            enemy,
            () =>
            {
                Show(laserTag);
                Town.PlayAt(SoundName.Death_Ray, enemy.Position);
            }
        );

        void Show(string tag) => enemy.Node.Children.LastOrDefault(child => child.Tag == tag)?.Show();
    }
}

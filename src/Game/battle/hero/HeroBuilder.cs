namespace kwb;

// TODO(battle/hero): a stand-in.
public static class HeroBuilder
{
    public static PlayerController Build()
    {
        var node = new Node("Hero");
        var hero = node.Add<PlayerController>();
        node.With(new Health { ai_owner = hero }, out hero.playerHealth)
            .With(new PlayerXP(), out hero.playerXP)
            .With(new PlayerWood(), out hero.playerWood)
            .With(new PlayerGold(), out hero.playerGold)
            .With(new Gun(), out hero.gun);
        return hero;
    }
}

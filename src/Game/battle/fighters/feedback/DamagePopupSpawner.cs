namespace kwb;

/// <summary>Shows a unit's hits and heals as numbers, coloured by how they compare with one of the hero's bullets.</summary>
public sealed class DamagePopupSpawner : Component
{
    private const float Scatter = 0.5f;
    private static readonly Color Gold = Color.Hex(0xefc125);
    private static readonly Color Orange = Color.Hex(0xfa6225);

    /// <summary>Marks the next number.</summary>
    [Transient]
    public bool _isCritical;

    public void IsCriticalDamage(bool isCritical) => _isCritical = isCritical;

    /// <param name="amount">The change of hit points: negative for damage.</param>
    public void OnDamageTaken(float amount)
    {
        // Drawn for every hit, so that what is shown cannot change the battle.
        var place = Position + new Vector2(Chance.Range(-Scatter, Scatter), Chance.Range(-Scatter, Scatter));
        var (drift, isCritical) = (DamagePopup.RandomDrift, _isCritical);
        _isCritical = false;
        if (
            !DamagePopup.HasRoom(place)
            || DamagePopupFactory.SharedInstance?.GetPooledDamagePopupObject(DamagePopupFactory.Damage) is not { } popup
        )
            return;
        popup.Position = place;
        popup.drift = drift;
        popup.tmp.Text = NumberText.Of((int)MathF.Abs(amount));
        popup.tmp.Color = amount > 0 ? Color.Green : ColorOf(-amount);
        popup.timefactor = 1;
        popup.go_weakness_strong.Hide();
        popup.go_crit.SetActive(isCritical);
        popup.Node.Show();
    }

    private static Color ColorOf(float damage)
    {
        var stat = Battlefield.Hero.stats[StatType.BulletDamage];
        var bullet = MathF.Round((stat._baseValue + stat._talentTree) * stat.GetEquipmentBonusValue());
        return damage <= 2 * bullet ? Color.White
            : damage <= 5 * bullet ? Gold
            : damage <= 10 * bullet ? Orange
            : Color.Red;
    }
}

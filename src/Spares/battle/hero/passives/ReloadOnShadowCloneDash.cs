/*
 * Subscribes the ammo's Reload to the onUse signal of the hero's ShadowClonePassive, if there is
 * one.
 */
namespace kwb.CharacterPassives;

/// <summary>Every dash fills the magazine.</summary>
public sealed class ReloadOnShadowCloneDash : HeroEffect
{
    protected override void OnFirstFrame() =>
        Hero.Node.GetInChildren<ShadowClonePassive>()?.onUse.Add(Hero.ammo.Reload, this);
}

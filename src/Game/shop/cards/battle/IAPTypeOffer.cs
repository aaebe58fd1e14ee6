namespace kwb;

/// <summary>The kinds of offer in the town. Their names go to analytics; only the first two have a package.</summary>
public enum IAPTypeOffer
{
    LifeTimeAdsCard = 0,
    SevenDayAds = 1,
    WeaponPackage = 2,
    SuperWeaponPackage = 3,
    TowerPackage = 4,
    SuperTowerPackage = 5,
    CrewPackage = 6,
    SuperCrewPackage = 7,
    TradersMemberShip = 8,
    DayTimeAdsCard = 9,
}

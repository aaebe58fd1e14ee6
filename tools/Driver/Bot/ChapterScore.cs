namespace Duskmere.Testing;

/// <summary>How one chapter went, from its first morning to its victory screen.</summary>
public sealed class ChapterScore(int number)
{
    public int Number => number;
    public bool IsWon { get; set; }

    /// <summary>Everything counts: days, nights, cards, shopping and retries.</summary>
    public float Seconds { get; set; }

    /// <summary>A retried wave has a night for each try.</summary>
    public List<NightScore> Nights { get; } = [];

    /// <summary>The mean level of the buildings that were levelled up, once the first morning's shopping was done.</summary>
    public float BuildingLevel { get; private set; }
    public int Talents { get; private set; }

    public int Defeats => Nights.Count(night => night.IsLost);

    /// <summary>The main base's lowest share of health in the nights that it held.</summary>
    public float LowestHealth => Nights.Where(night => !night.IsLost).Min(night => (float?)night.LowestHealth) ?? 0;

    public void BeginNight(NightScore night)
    {
        if (Nights.Count == 0)
        {
            var profile = GameDataManager.LoginData;
            Talents = profile.evolve.currentEvolveID;
            BuildingLevel = (float)
                profile
                    .equipmentDataResponse.equipmentDatas.Where(item => item.currentLevel > 1)
                    .Select(item => item.currentLevel)
                    .DefaultIfEmpty(1)
                    .Average();
        }
        Nights.Add(night);
    }
}

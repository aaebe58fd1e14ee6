using System.Diagnostics;
using static kwb.LOADING_STEP;

namespace kwb;

// From the list of data files to the filled tables.
public sealed partial class LoadDataController
{
    /// <summary>A loader that takes longer, in milliseconds, leaves the next one to the next frame.</summary>
    private const int FrameBudget = 10;

    private static readonly LOADING_STEP[] ResumeOrder =
    [
        EVOLVE,
        IAP,
        LANGUAGE,
        WEAPON,
        SKILL,
        INGAME_REWARD,
        BUILDING_WEAPON_DATA,
        BUILDING_SKILL_DATA,
        BUILDING_NPC_TUTORIAL_DATA,
        BUILDING_DATA,
        CHARACTER,
        ENEMY,
        STAGE,
        BUILDINGMAINBASE,
        TOWN_MOD_DATA,
        BUILDING_STAGE_DATA,
    ];

    private void GetGameDataMD5() => GetGameDataMD5(0);

    private void GetGameDataMD5(int failures) =>
        Protocol_Set.Protocol_GetGameDataMD5_Request(
            OnLoadGameversionDone,
            () => Repeat(GET_MD5_DATA, failures, GetGameDataMD5)
        );

    private void OnLoadGameversionDone(GameVersionDataResponse response)
    {
        GameDataManager.gameVersionData = response.data;
        // The settings lie beyond the boot, so a language that this server lacks could never be changed again.
        if (response.data?.configDatas?.Exists(file => file?.name == LOCHelper.Current.DataName) == false)
        {
            LOCHelper.Choose(Language.English);
            files = DataFiles.All();
        }
        doneSteps.Add(GET_MD5_DATA);
        Run(IEBreakLoadOptimized());
        Tracking.Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP.LOGIN);
    }

    private IEnumerator<Wait> IEBreakLoadOptimized()
    {
        foreach (var file in files)
        {
            var watch = Stopwatch.StartNew();
            Load(file);
            var took = watch.ElapsedMilliseconds;
            Log.Info($"[LOAD PERF] {file.Loader} took {took}ms");
            // A run on a virtual clock must not depend on how fast the machine is.
            if (took > FrameBudget && !Background.Lockstep)
                yield return Wait.Frame;
        }
    }

    private void LoadUnfinishedFiles()
    {
        foreach (
            var file in files.Where(file => !IsDone(file.Step)).OrderBy(file => Array.IndexOf(ResumeOrder, file.Step))
        )
            Load(file);
    }

    /// <summary>Uses the kept copy when it is current and readable; else downloads the file, again and again if need be.</summary>
    private void Load(DataFile file, int failures = 0)
    {
        if (file.Step != LANGUAGE)
            Tracking.Track_Client_Download_Resource_Start((int)file.Step);

        if (GameDataManager.gameVersionData?.configDatas?.Find(entry => entry?.name == file.Name) is not { } listed)
        {
            OfferRetry(LOCHelper.Format("BOOT_DATA_MISSING", file.Name, file.Source), GetGameDataMD5);
            return;
        }
        if (DataFileCache.Find(listed) is { } kept && TryRead(file, () => file.ReadText(kept)))
            return;
        file.Download(listed, OnDownloaded, () => Repeat(file.Step, failures, times => Load(file, times)));

        void OnDownloaded(Action read)
        {
            if (!TryRead(file, read))
                OfferRetry(LOCHelper.Format("BOOT_DATA_DAMAGED", file.Name, file.Source), GetGameDataMD5);
        }
    }

    private bool TryRead(DataFile file, Action read)
    {
        try
        {
            read();
        }
        catch (Exception error)
        {
            // A table with a part missing can make its reader fail in any way.
            Log.Warning($"Reading {file.Name}: {error}");
            return false;
        }
        doneSteps.Add(file.Step);
        Tracking.Track_Client_Download_Resource((int)file.Step);
        return true;
    }
}

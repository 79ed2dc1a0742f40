namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroInfoMgr
{
    private Dictionary<int, List<HeroBaseInfo>>? JobList;

    /// <summary>Returns the soldiers; null if the table has none.</summary>
    public List<HeroBaseInfo>? GetSoliderList() => GetHeroInfoListByType(HeroType.HT_SOLIDER);

    /// <summary>Returns how much more or less damage a race does to the others; null for an unknown race.</summary>
    public static RaceDamageInfo? GetRaceDamageInfo(byte race) => GetAllRaceDamageInfos()?.Find(info => info.Race == race);

    /// <summary>Returns the heroes with this job, without those that players can't own; null if there are none. Job 0 stands for all jobs.</summary>
    public List<HeroBaseInfo>? GetHeroInfoListByJob(int job)
    {
        InitJobList();
        return JobList!.GetValueOrDefault(job);
    }

    private void InitJobList()
    {
        if (JobList != null)
        {
            return;
        }
        var heroes = GetHeroInfoListByType(HeroType.HT_ARMY) ?? [];
        JobList = heroes.GroupBy(hero => (int)hero.Job2).ToDictionary(job => job.Key, job => job.ToList()); // in spite of its name, Job2 is a hero's only job
        JobList[0] = heroes;
    }
}

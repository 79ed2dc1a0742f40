namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroInfoMgr
{
    private Dictionary<int, List<HeroBaseInfo>>? JobList;

    public List<HeroBaseInfo>? GetSoliderList() => GetHeroInfoListByType(HeroType.HT_SOLIDER);

    public static RaceDamageInfo? GetRaceDamageInfo(byte race) => GetAllRaceDamageInfos()?.Find(info => info.Race == race);

    /// <summary>Returns the heroes of a job that players can own. Job 0 stands for all jobs.</summary>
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
        var army = GetHeroInfoListByType(HeroType.HT_ARMY) ?? [];
        JobList = army.GroupBy(hero => (int)hero.Job2).ToDictionary(job => job.Key, job => job.ToList());
        JobList[0] = army;
    }
}

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the gifts that the player gets when certain heroes reach more stars.</summary>
public sealed class Activity_HeroRewardInfoMgr
{
    public Activity_HeroRewardInfoList _Activity_HeroRewardInfoList = SchemeTable.Read<Activity_HeroRewardInfoList>();

    public Activity_HeroRewardInfo? GetActivity_HeroRewardInfo(int HeroId) => _Activity_HeroRewardInfoList._List.GetValueOrDefault(HeroId);
}

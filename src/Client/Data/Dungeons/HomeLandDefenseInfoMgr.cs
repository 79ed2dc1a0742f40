namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the Homeland Defence, which consists of stages with rounds. Both are numbered from 1 without gaps.</summary>
public sealed partial class HomeLandDefenseInfoMgr
{
    public HomeLandDefenseInfoList _homeLandDefenseInfoList = SchemeTable.Read<HomeLandDefenseInfoList>();

    public TowerRoundInfo? GetTowerRoundInfo(int StageId, int RoundId) => GetRoundInfoListByStageId(StageId)?.GetValueOrDefault(RoundId);

    /// <summary>Whether there is a stage with this number. To check the next stage, pass the next number.</summary>
    public bool IsExsitNextStage(int StageId) => GetRoundInfoListByStageId(StageId) != null;

    public int GetTotalStageCount() => _homeLandDefenseInfoList._HomeLandDefenseInfoList.Count;

    public Dictionary<int, TowerRoundInfo>? GetRoundInfoListByStageId(int StageId) =>
        _homeLandDefenseInfoList._HomeLandDefenseInfoList.GetValueOrDefault(StageId)?._TowerRoundInfoList;
}

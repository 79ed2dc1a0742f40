namespace Vantor.Data.Scheme.Mgr;

/// <summary>The steps of the training camp: a battle and its prize each.</summary>
public sealed class TrainingCampInfoMgr
{
    public TrainingCampInfoList aInfoList = SchemeTable.Read<TrainingCampInfoList>();

    public TrainingCampInfo? GetTrainingCampInfo(int index) => aInfoList._List.GetValueOrDefault(index);

    /// <param name="a">The step at which the player is.</param>
    public bool IsFinishTrainingCamp(int a) => a >= aInfoList._List.Count;
}

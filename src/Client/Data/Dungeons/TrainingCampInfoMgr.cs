namespace Vantor.Data.Scheme.Mgr;

/// <summary>The steps of the training camp: a battle and its prize each.</summary>
public sealed partial class TrainingCampInfoMgr
{
    public TrainingCampInfoList aInfoList = SchemeTable.Read<TrainingCampInfoList>();

    /// <param name="a">The step at which the player is.</param>
    public bool IsFinishTrainingCamp(int a) => a >= aInfoList._List.Count;
}

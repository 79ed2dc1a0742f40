namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the training camp. Each step is a battle with a reward.</summary>
public sealed partial class TrainingCampInfoMgr
{
    public TrainingCampInfoList aInfoList = SchemeTable.Read<TrainingCampInfoList>();

    /// <summary>Whether the player has finished all steps of the training camp.</summary>
    public bool IsFinishTrainingCamp(int finishedSteps) => finishedSteps >= aInfoList._List.Count;
}

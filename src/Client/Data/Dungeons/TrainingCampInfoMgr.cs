namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the training camp. Each step is a battle with a reward.</summary>
public sealed partial class TrainingCampInfoMgr
{
    public TrainingCampInfoList aInfoList = SchemeTable.Read<TrainingCampInfoList>();

    /// <param name="a">Number of steps that the player has finished.</param>
    public bool IsFinishTrainingCamp(int a) => a >= aInfoList._List.Count;
}

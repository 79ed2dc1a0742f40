namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class TrainingCampInfoMgr
{
    public TrainingCampInfo? GetTrainingCampInfo(int index) => aInfoList._List.GetValueOrDefault(index);
}

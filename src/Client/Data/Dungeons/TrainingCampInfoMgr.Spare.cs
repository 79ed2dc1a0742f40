namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TrainingCampInfoMgr
{
    /// <summary>Returns a step of the training camp by its number, from 1; null if there is none.</summary>
    public TrainingCampInfo? GetTrainingCampInfo(int index) => aInfoList._List.GetValueOrDefault(index);
}

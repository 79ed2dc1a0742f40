namespace Vantor.UI.Build;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortBuildingData
{
    public void Reset() => SortId = _notComputed;
}

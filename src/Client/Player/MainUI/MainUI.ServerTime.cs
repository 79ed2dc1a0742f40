namespace Vantor.UI.Main;

/// <summary>The server's clock.</summary>
public sealed partial class MainUI
{
    private TimeTextCtrl _TimeTextCtrl = null!;

    public void ShowServerTime() => UITools.GetInstance().ShowServerTime(_TimeTextCtrl);

    private void InitServerTime()
    {
        _TimeTextCtrl = Controls.Get("Text_ServerTime").AddComponent<TimeTextCtrl>();
        ShowServerTime();
    }
}

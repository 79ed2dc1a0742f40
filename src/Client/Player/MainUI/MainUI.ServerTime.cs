namespace Vantor.UI.Main;

/// <summary>The part of the main screen that shows the server's time.</summary>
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

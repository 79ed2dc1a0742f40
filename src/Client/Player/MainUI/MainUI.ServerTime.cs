namespace Vantor.UI.Main;

/// <content>The part of the main screen that shows the server's time.</content>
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

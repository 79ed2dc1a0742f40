namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet. No desktop needs them.</content>
public partial interface IPlateform
{
    /// <summary>Reminds the player of something while the game is closed.</summary>
    void NotificationMessage(string Title, string message, int DelaySecond, bool isRepeatDay)
    {
    }

    /// <summary>Takes all reminders back.</summary>
    void ClearMessage()
    {
    }

    /// <summary>To be asked each frame where installations tell that they end.</summary>
    void Check_Uninstall()
    {
    }

    /// <summary>Hides the bars of the system.</summary>
    void SetFullScreen()
    {
    }
}

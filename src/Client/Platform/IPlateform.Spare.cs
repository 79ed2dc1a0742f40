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

    /// <summary>The player has said what he doesn't like. Nobody is told.</summary>
    void AppRating_Unlike(int Score, string Content)
    {
    }

    /// <summary>Hides the bars of the system.</summary>
    void SetFullScreen()
    {
    }
}

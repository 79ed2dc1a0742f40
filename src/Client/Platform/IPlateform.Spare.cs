namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet. Platforms for desktops don't need these members.</content>
public partial interface IPlateform
{
    /// <summary>Schedules a reminder that the player gets while the game is closed.</summary>
    /// <param name="isRepeatDay">Whether the reminder comes again every day.</param>
    void NotificationMessage(string Title, string message, int DelaySecond, bool isRepeatDay)
    {
    }

    /// <summary>Cancels all reminders.</summary>
    void ClearMessage()
    {
    }

    /// <summary>Checks whether the game is being uninstalled. To be called each frame on platforms that can tell.</summary>
    void Check_Uninstall()
    {
    }

    /// <summary>Takes the feedback of a player who doesn't like the game. It isn't sent anywhere.</summary>
    void AppRating_Unlike(int Score, string Content)
    {
    }

    /// <summary>Hides the system's bars at the edges of the screen.</summary>
    void SetFullScreen()
    {
    }
}

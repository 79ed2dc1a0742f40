namespace Vantor.Tools;

/// <summary>The option "Don't show this again today" of a panel.</summary>
/// <param name="KeyName">The setting that stores whether the option is on.</param>
/// <param name="KeyName2">The setting that stores the next day on which the panel is allowed.</param>
public sealed class OnceADayShow(string KeyName, string KeyName2)
{
    /// <summary>Whether the panel can be shown now. If the option is on, it can be shown once a day.</summary>
    /// <remarks>
    /// The panel has been shown today if the stored day is tomorrow. A later day can only come from a wrong clock of the server, and is ignored.
    /// </remarks>
    public bool CheckCanShow() => !GetIsOnceADay() || UserDataManager.GetInstance().GetInt(KeyName2, 0) != SysMgr.Today + 1;

    /// <summary>Whether the option "Don't show this again today" is on.</summary>
    public bool GetIsOnceADay() => UserDataManager.GetInstance().GetBool(KeyName);

    /// <summary>Turns the option "Don't show this again today" on or off. When it is turned on, the panel counts as shown today.</summary>
    public void SetIsOnceADay(bool value)
    {
        UserDataManager.GetInstance().SetBool(KeyName, value);
        SetNextTime();
    }

    /// <summary>Sets up the toggle of a panel that has just opened, and counts the panel as shown today.</summary>
    public void SetUpToggle(Toggle toggle)
    {
        toggle.SetQuietly(GetIsOnceADay());
        toggle.Changed.Add(SetIsOnceADay);
        SetNextTime();
    }

    /// <summary>Counts the panel as shown today, if the option is on.</summary>
    public void SetNextTime()
    {
        if (GetIsOnceADay())
        {
            UserDataManager.GetInstance().SetInt(KeyName2, (int)SysMgr.Today + 1);
        }
    }
}

namespace Vantor.Tools;

/// <summary>The option "Don't show this again today" of a panel. While it is on, the panel opens by itself only once a day.</summary>
public sealed class OnceADayShow(string KeyName, string KeyName2)
{
    /// <summary>
    /// Whether the panel can be shown now. A stored day counts only if it is tomorrow: a later one was stored while the server's clock was wrong.
    /// </summary>
    public bool CheckCanShow() => !GetIsOnceADay() || UserDataManager.GetInstance().GetInt(KeyName2, 0) != SysMgr.Today + 1;

    public bool GetIsOnceADay() => UserDataManager.GetInstance().GetBool(KeyName);

    public void SetIsOnceADay(bool value)
    {
        UserDataManager.GetInstance().SetBool(KeyName, value);
        SetNextTime();
    }

    /// <summary>Sets up the toggle of a panel that has just opened, and counts the panel as shown today.</summary>
    public void ShowOn(Toggle toggle)
    {
        toggle.SetQuietly(GetIsOnceADay());
        toggle.Changed.Add(SetIsOnceADay);
        SetNextTime();
    }

    public void SetNextTime()
    {
        if (GetIsOnceADay())
        {
            UserDataManager.GetInstance().SetInt(KeyName2, (int)SysMgr.Today + 1);
        }
    }
}

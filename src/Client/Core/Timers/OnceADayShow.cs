namespace Vantor.Tools;

/// <summary>
/// "Don't show this again today": with the mark set, a panel shows only from the day noted as its next one on.
/// </summary>
public sealed class OnceADayShow(string KeyName, string KeyName2)
{
    /// <summary>Only tomorrow counts as the next day: a later one was noted while the server's clock was wrong.</summary>
    public bool CheckCanShow() => !GetIsOnceADay() || UserDataManager.GetInstance().GetInt(KeyName2, 0) != SysMgr.Today + 1;

    public bool GetIsOnceADay() => UserDataManager.GetInstance().GetBool(KeyName);

    public void SetIsOnceADay(bool value)
    {
        UserDataManager.GetInstance().SetBool(KeyName, value);
        SetNextTime();
    }

    /// <summary>A panel that has just opened shows the mark, and counts as seen today.</summary>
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

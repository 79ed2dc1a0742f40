using Vantor.Sys.Arena;
using Vantor.Sys.Item;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The challenges that are left, in words and as crossed swords, and how more are to be had. Several screens have them.</summary>
internal static class FightCount
{
    private static ArenaSys Showdown => ArenaSys.GetInstance();

    private static ArenaBaseInfo Rules => SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo;

    public static void Show(ControlIndex controls)
    {
        const int left = 300265;
        var count = Showdown.GetFightCount();
        controls.Get<Label>("Text_Count").Text = Text(left, $"{count}/{Rules.MaxNum}");
        controls.Get<Image>("Image_Count").FillAmount = (float)count / Rules.MaxNum;
    }

    /// <summary>When another one comes back. With all of them there is nothing to wait for.</summary>
    public static void ShowNext(TimeTextCtrl time)
    {
        const int next = 320534;
        var isWaiting = Showdown.GetFightCount() < Rules.MaxNum;
        time.Owner.SetActive(isWaiting);
        if (isWaiting)
        {
            time.ShowTime(Rules.AddTime - (double)Showdown.GetFightRecoverPastTime(), styleTxt: Text(next), aType: TimeTextType.DayAndHourType);
        }
    }

    /// <summary>The way to buy one, for gems or a pass, for who has none left.</summary>
    public static void ShowAdd(ControlIndex controls)
    {
        controls.Get("Button_Add").SetActive(Showdown.GetFightCount() == 0);
        controls.Get<Image>("Button_Add").SetGrey(Showdown.GetBuyLeftCount() < 1 && ItemSys.GetInstance().GetItemCount(Rules.AddItem) < 1);
    }
}

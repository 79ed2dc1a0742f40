using Vantor.Sys.Arena;
using Vantor.Sys.Item;

namespace Vantor.UI.Arena.Showdown;

/// <summary>Shows how many challenges ("attempts" in the texts) the player has left, and how to get more.</summary>
internal static class ChallengeCount
{
    private static ArenaSys ArenaSystem => ArenaSys.GetInstance();

    private static ArenaBaseInfo Rules => SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo;

    public static void Show(ControlIndex controls)
    {
        var count = ArenaSystem.GetFightCount();
        controls.Get<Label>("Text_Count").Text = Text(SharedTexts.AttemptsLeft, $"{count}/{Rules.MaxNum}");
        controls.Get<Image>("Image_Count").FillAmount = (float)count / Rules.MaxNum;
    }

    /// <summary>Shows the time until the player gets another challenge. Hides it if the player has the maximum number.</summary>
    public static void ShowTimeToNextChallenge(TimeTextCtrl time)
    {
        const int nextChallengeInText = 320534;
        var isWaiting = ArenaSystem.GetFightCount() < Rules.MaxNum;
        time.Owner.SetActive(isWaiting);
        if (isWaiting)
        {
            var secondsLeft = Rules.AddTime - (double)ArenaSystem.GetFightRecoverPastTime();
            time.ShowTime(secondsLeft, styleTxt: Text(nextChallengeInText), aType: TimeTextType.DayAndHourType);
        }
    }

    /// <summary>Shows the button for buying a challenge. Hides the button while the player has challenges left.</summary>
    public static void ShowBuyButton(ControlIndex controls)
    {
        controls.Get("Button_Add").SetActive(ArenaSystem.GetFightCount() == 0);
        controls.Get<Image>("Button_Add").SetGrey(ArenaSystem.GetBuyLeftCount() < 1 && ItemSys.GetInstance().GetItemCount(Rules.AddItem) < 1);
    }
}

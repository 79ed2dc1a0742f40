using System.Collections;

namespace Vantor.UI.Arena.Showdown;

/// <summary>Other opponents have come: a moment passes before the player can ask for others again.</summary>
internal static class RefreshPause
{
    public static IEnumerator Run(ControlIndex controls)
    {
        const float seconds = 1;
        SetRefresh(controls, false);
        yield return Wait.Seconds(seconds);
        SetRefresh(controls, true);
    }

    private static void SetRefresh(ControlIndex controls, bool isPossible)
    {
        controls.Get<Button>("Button_Refresh").Interactable = isPossible;
        controls.Get<Image>("Button_Refresh").SetGrey(!isPossible);
    }
}

using System.Collections;

namespace Vantor.UI.Arena.Showdown;

/// <summary>Disables the button that requests other opponents, for a second after new opponents have arrived.</summary>
internal static class RefreshPause
{
    public static IEnumerator Run(ControlIndex controls)
    {
        const float seconds = 1;
        SetRefresh(controls, isPossible: false);
        yield return Wait.Seconds(seconds);
        SetRefresh(controls, isPossible: true);
    }

    private static void SetRefresh(ControlIndex controls, bool isPossible)
    {
        controls.Get<Button>("Button_Refresh").Interactable = isPossible;
        controls.Get<Image>("Button_Refresh").SetGrey(!isPossible);
    }
}

using System.Collections;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The button that requests other opponents.</summary>
internal static class RefreshButton
{
    /// <summary>Disables the button for a second. Called when new opponents have arrived.</summary>
    public static IEnumerator DisableBriefly(ControlIndex controls)
    {
        const float seconds = 1;
        SetEnabled(controls, isEnabled: false);
        yield return Wait.Seconds(seconds);
        SetEnabled(controls, isEnabled: true);
    }

    private static void SetEnabled(ControlIndex controls, bool isEnabled)
    {
        controls.Get<Button>("Button_Refresh").Interactable = isEnabled;
        controls.Get<Image>("Button_Refresh").SetGrey(!isEnabled);
    }
}

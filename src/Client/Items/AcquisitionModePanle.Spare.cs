using Vantor.UI.UIAnimation;

namespace Vantor.UI.AcquisitionMode;

/// <content>More for the panel that shows how to get an item. These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AcquisitionModePanle
{
    public void OnPanelButtonClick() => Close();

    /// <summary>Hides a row until its entrance animation, for a list whose rows appear one after the other.</summary>
    public static void OnInitPlayAnimation(SceneObject cell) => cell.SetActive(false);

    /// <summary>Shows a hidden row with its entrance animation.</summary>
    public static void OnPlayAnimation(SceneObject cell)
    {
        const int appearAnimation = 60;
        cell.SetActive(true);
        UIAnimationPlayer.GetInstance().Play(cell, appearAnimation, IndexId: 1); // this animation ignores IndexId
    }
}

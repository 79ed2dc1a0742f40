namespace Vantor.UI.Quest;

/// <summary>Shows which qualities of kingdom orders the player can get at a level of prestige.</summary>
internal static class PrestigeBlock
{
    private const int _qualityCount = 5;

    /// <param name="level">Null hides the block.</param>
    public static void Show(SceneObject block, OrderQuestRewardInfo? level, string title)
    {
        block.SetActive(level != null);
        if (level == null)
        {
            return;
        }
        var controls = block.GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Name").Text = title;
        for (var quality = 1; quality <= _qualityCount; quality++)
        {
            controls.Get($"Text_Quality{quality}").SetActive(level.QualityList.Contains((short)quality));
        }
    }
}

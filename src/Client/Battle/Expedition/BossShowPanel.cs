/*
 * Fills a tip with one boss's texts; opening the panel sets none of them, so the caller has to
 * call ShowItem right afterwards, as BossItem does.
 */
namespace Vantor.UI.Item;

/// <summary>A tip that describes a boss of the Boss Rush, and how to win.</summary>
public sealed class BossShowPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.BossShowPanel_prefab;

    public void ShowItem(BossRuchInfo boss)
    {
        const int aboutText = 320552;
        const int howToBeatText = 305002;
        Controls.Get<Label>("Text_Name").Text = Text(boss.Name);
        Controls.Get<Label>("Text_title").Text = Text(aboutText);
        Controls.Get<Label>("Text_Desc").Text = Text(boss.Desc);
        Controls.Get<Label>("Text_conTitle").Text = Text(howToBeatText);
        // The list row shows this same text under Text_Desc, not boss.Desc.
        Controls.Get<Label>("Text_content").Text = Text(boss.Desc2);
        // Has to stay last, since the fitted size depends on the texts set above.
        UITools.GetInstance().RefreshContentSizeFitter(Controls.Get("ContentPanel"));
    }
}

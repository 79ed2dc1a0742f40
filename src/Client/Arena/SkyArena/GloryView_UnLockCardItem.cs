namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell that shows how a limit for buildings rises, such as "Hero camp 2 → 3".</summary>
public sealed class GloryView_UnLockCardItem : SkinPart
{
    private string _tip = "";

    internal static void Show(SceneObject list, IReadOnlyList<ArenaTier.BuildingLimit> limits) => CellRow.Show(
        list, ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryView_UnLockCardItem_prefab, limits,
        static (GloryView_UnLockCardItem cell, ArenaTier.BuildingLimit limit) => cell.InitCardItem(limit));

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => MessagePanelMgr.GetInstance().ShowTip(_tip, Owner));

    private void InitCardItem(ArenaTier.BuildingLimit limit)
    {
        _tip = limit.Tip;
        Controls.Get<Image>("Image_CardIcon").Sprite = limit.Icon;
        Controls.Get<Label>("Text_To").Text = limit.Text;
    }
}

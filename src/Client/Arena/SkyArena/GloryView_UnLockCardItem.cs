namespace Vantor.UI.Arena.SkyArena;

/// <summary>What a class brings besides heroes: room at home, or a feature. A touch explains it.</summary>
public sealed class GloryView_UnLockCardItem : SkinPart
{
    private string _tip = "";

    internal static void Show(SceneObject place, IReadOnlyList<ArenaClass.Gain> gains)
    {
        for (var i = 0; i < Math.Max(gains.Count, place.Transform.ChildCount); i++)
        {
            if (i == place.Transform.ChildCount)
            {
                ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryView_UnLockCardItem_prefab, place.Transform, false)!.Name = $"Gain{i + 1}";
            }
            var cell = place.Transform.Child(i).Owner;
            cell.SetActive(i < gains.Count);
            if (i < gains.Count)
            {
                cell.GetOrAddComponent<GloryView_UnLockCardItem>().InitCardItem(gains[i]);
            }
        }
        place.SetActive(gains.Count > 0);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => MessagePanelMgr.GetInstance().ShowTip(_tip, Owner));

    private void InitCardItem(ArenaClass.Gain gain)
    {
        _tip = gain.Tip;
        Controls.Get<Image>("Image_CardIcon").Sprite = gain.Icon;
        Controls.Get<Label>("Text_To").Text = gain.Text;
    }
}

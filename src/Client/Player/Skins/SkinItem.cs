using Vantor.Sys.Building;
using Vantor.Sys.Item;

namespace Vantor.UI.Skin;

/// <summary>A look of the island, called a skin, in the list to choose from.</summary>
public sealed class SkinItem : SkinPart, ISelectableItem
{
    private const string _pictures = "UI/Skin/Sprite/Icon/";

    private int _index;

    /// <summary>Whether the player doesn't have the look, but has enough items to unlock it.</summary>
    public static bool CanUnlock(IslandSkinInfo skin) => !PlayerSys.GetInstance().HasSkin(skin.IslandsId)
        && skin.SkinItemInfoDic.Values.Any(static price => ItemSys.GetInstance().GetItemCount(price.ActivationItem) >= price.ActivationItemNum);

    public void Init(int index, IslandSkinInfo skin, Action choose)
    {
        _index = index;
        var isOriginalLook = skin.IslandsId == 0;
        var coreLook = BuildingSys.GetInstance().GetCenterBuildingData()?.aInfo?.aBuildingLevelInfo.Icon ?? 1;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr_Base.GetIconFromPath(_pictures, $"Skin_{skin.IslandsId}.png");
        Controls.Get<Image>("Building").Sprite = UIResourcesMgr_Base.GetIconFromPath(_pictures, $"Building_{coreLook}.png");
        Controls.Get("Building").SetActive(isOriginalLook);
        Controls.Get<Label>("Text").Text = Text(skin.IsLandText);
        Controls.Get("Tick").SetActive(skin.IslandsId == PlayerSys.GetInstance().GetPlayerData().SkinId);
        Controls.Get("Lock").SetActive(!PlayerSys.GetInstance().HasSkin(skin.IslandsId));
        Controls.ShowWhile("RedPoint", () => CanUnlock(skin));
        var button = Controls.Get<Button>("Btn");
        button.Clicked.Clear();
        button.Clicked.Add(choose);
    }

    public int GetItemId() => _index;

    public void SetSelected(bool isSelected) => Controls.Get("Select").SetActive(isSelected);
}

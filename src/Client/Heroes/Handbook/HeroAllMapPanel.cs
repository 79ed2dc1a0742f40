using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel that shows what the next handbook level brings: bonuses for all heroes, and gems.</summary>
public sealed class HeroAllMapPanel : UIBase_Info
{
    private static HeroMapSys Book => HeroMapSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroAllMapPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Into", static () => UIMgr.instance.OpenPanel<HeroAllMapPreViewPanel>());
        var level = Book.Level + 1;
        Controls.Get("MapInfoView").GetOrAddComponent<MapInfoView>().Show(level);
        var next = SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(level);
        var gemsLabel = Controls.Get<Label>("Text_Gift");
        if (next == null)
        {
            gemsLabel.Text = Text(SharedTexts.MaxLevel);
        }
        else
        {
            HandbookBonuses.ShowGems(gemsLabel, next);
        }
        PrepareUpgrade(next);
    }

    /// <summary>Fills the button that requests the next level, but keeps it hidden, because the server raises the level by itself.</summary>
    private void PrepareUpgrade(AllHeroMapInfo? next)
    {
        var button = Controls.Get<UpgradeButton>("Btn_Upgrade");
        button.OnUpgradeButtonClickEvent += OnBtn_UpgradeClick;
        button.Owner.SetActive(false);
        if (next == null)
        {
            return;
        }
        button.SetGemstoneMode(true); // never grey: a click shows where to get what the player lacks
        button.SetCondtion(IndexId: 0, UpdateButton_ItemType.Custom, ItemId: 0, ItemNum: next.MapNum, ShowNum: true, CustomNum: Book.Exp);
        for (var i = 0; i < 2; i++)
        {
            var cost = next.Items?.ElementAtOrDefault(i);
            button.SetCondtion(i + 1, UpdateButton_ItemType.Item, cost?.ItemId ?? 0, cost?.Num ?? 0, ShowNum: true); // a cost of 0 isn't shown
        }
    }

    private void OnBtn_UpgradeClick()
    {
        Book.RequestLevelUpgrade();
        Close();
    }
}

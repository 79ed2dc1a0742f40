using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel in which the player chooses a hero for a slot in the resonance crystal.</summary>
public sealed class SelectHeroPanel : UIBase_Info
{
    private List<SortHeroData> _HeroDataList = [];
    private Action<int>? OnSelected;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.SelectHeroPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += OnItemShow;
    }

    /// <param name="onSelected">Called with the id of the chosen hero.</param>
    public void Show(List<SortHeroData> heroes, Action<int> onSelected)
    {
        _HeroDataList = heroes;
        OnSelected = onSelected;
        Controls.Get<Label>("Text_SyncLevel").Text = $"{Text(SharedTexts.ResonanceLevel)}{HeroSyncSys.GetInstance().GetSyncLevel()}";
        var card = ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.HeroSyncItem_prefab.LoadTemplate();
        Controls.Get<InfiniteScrollView2>("Content").Init(heroes.Count, card);
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<HeroSyncItem>(added => added.OnItemClick += ChooseHero);
        item.ShowByHeroData(index, _HeroDataList[index].aData);
    }

    /// <summary>Reports the chosen hero and closes the panel. Further clicks while it closes are ignored.</summary>
    private void ChooseHero(int index)
    {
        var callback = OnSelected;
        OnSelected = null;
        Close();
        callback?.Invoke(_HeroDataList[index].aData.HeroId);
    }
}

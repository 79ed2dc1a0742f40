using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel that asks whether a hero should leave the resonance crystal.</summary>
public sealed class RemoveHeroPanel : UIBase_Info
{
    private Action? OnRemoveCallback;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.RemoveHeroPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        CloseWith("Button_Cancel");
        Controls.OnClick("Button_OK", Remove);
        Controls.Get("Button_OK").AddComponent<EnterKey>();
    }

    public void Show(int heroId, Action onRemove)
    {
        const int removeQuestionText = 505006;
        const int untilFreeText = 505007;
        OnRemoveCallback = onRemove;
        var hero = HeroSys.GetInstance().GetHeroDataByHeroId(heroId)!;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!;
        var secondsUntilSlotIsFree = SchemeMgr.singleton.GetHeroResonateInfoMgr().GetHeroResonateInfo().LeaveCd;
        Controls.Get<Label>("Text_Comment").Text = Text(removeQuestionText, Text(info.NameId));
        Controls.Get<Label>("Text_CD").Text = $"{UITools.GetInstance().FormateTime2(secondsUntilSlotIsFree, isRetainTopTwo: false)}{Text(untilFreeText)}";
        Controls.Get("HeroSyncItem1").GetOrAddComponent<HeroSyncItem>().ShowByHeroData(itemId: 0, hero); // itemId is the index of the cell
        Controls.Get("HeroSyncItem2").GetOrAddComponent<HeroSyncItem>().ShowByHeroData(itemId: 1, hero, hero.RawLevel); // the level without the crystal
    }

    private void Remove()
    {
        var callback = OnRemoveCallback;
        OnRemoveCallback = null;
        Close();
        callback?.Invoke();
    }
}

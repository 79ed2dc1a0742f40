using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Role;

/// <summary>The screen of the resonance crystal: the five heroes who guard it, and the slots for other heroes.</summary>
public sealed class HeroSyncPanel : UIBase_Panel
{
    private const int _guardCount = 5;
    private const int _slotsUsedText = 505002;

    /// <summary>The hero that <see cref="ShowExample"/> shows if the player has no suitable one.</summary>
    private const int _exampleHeroId = 2002;

    private InfiniteScrollView2 _slots = null!;
    private SceneObject _slotTemplate = null!;

    private static HeroSyncSys Resonance => HeroSyncSys.GetInstance();

    private static HeroResonateInfo Rules => SchemeMgr.singleton.GetHeroResonateInfoMgr().GetHeroResonateInfo();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.HeroSyncPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        Backdrops.Show(Controls.Get("GO_Stage"), "CrystalHall.prefab");
        CloseWith("Btn_Close2");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GreenStone, Gems);
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.ResonanceCrystal));
        for (var i = 0; i < _guardCount; i++)
        {
            Controls.Get($"HeroSynItem{i}").GetOrAddComponent<HeroSyncItem>().OnItemClick += OnGuardClick;
        }
        _slotTemplate = ABResourcesFolder.GetInstance().UI.HeroSynchronization.Prefab.HeroSyncItem_prefab.LoadTemplate();
        _slots = Controls.Get<InfiniteScrollView2>("Content");
        _slots._OnItemShow += OnSlotShow;
        this.Hear<int>(SysMessageTypes.SMT_HeroSync_Put, ShowPutResult);
        this.Hear(SysMessageTypes.SMT_HeroSync_Remove, Show);
        this.Hear(SysMessageTypes.SMT_HeroSync_Reset, Show);
        this.Hear(SysMessageTypes.SMT_HeroSync_Unlock, Show);
        this.Hear(SysMessageTypes.SMT_HeroSync_Refresh, Show);
        Show();
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.LookAtResonance);
    }

    /// <summary>Updates the screen, because a guard may have gained levels on another screen.</summary>
    public override void OnReshowed()
    {
        base.OnReshowed();
        Show();
    }

    private static RESONANCE_SLOT? SlotAt(int index) => Resonance.GetSlotData(index + 1); // null for a slot that isn't unlocked

    private void Show()
    {
        Show5Hero();
        Controls.Get<Label>("Text_SyncLevel").Text = $"{Text(SharedTexts.ResonanceLevel)}{Resonance.GetSyncLevel()}";
        Controls.Get<Label>("Text_Value").Text = $"{Text(_slotsUsedText)}{Colon}{Resonance.Slots.Count(static slot => slot.HeroId > 0)}/{Resonance.MaxResonanceSlot}";
        Log.Info($"HeroSyncSys.GetInstance()._HeroMsgData.MaxResonanceSlot:{Resonance.MaxResonanceSlot}");
        _slots.Init(Rules.SumSeat, _slotTemplate, Refresh: true);
        ShowExample();
    }

    /// <summary>Shows the five guards. The first one is highlighted: the weakest, whose level the heroes in the slots share.</summary>
    private void Show5Hero()
    {
        var guards = Resonance.HeroDataList;
        for (var i = 0; i < _guardCount; i++)
        {
            Controls.Get($"HeroSynItem{i}").GetComponent<HeroSyncItem>()!.Show(i, guards.ElementAtOrDefault(i));
        }
        if (guards.FirstOrDefault() != null)
        {
            Controls.Get("HeroSynItem0").GetComponent<HeroSyncItem>()!.SetLevelColor(UITools.GetInstance().CreateColorByHex(HeroSyncItem.LevelColor));
        }
    }

    /// <summary>Shows a hero's level without and with a slot, as an example.</summary>
    private void ShowExample()
    {
        var hero = Resonance.Slots.Select(static slot => HeroSys.GetInstance().GetHeroDataByHeroId(slot.HeroId)).FirstOrDefault(static hero => hero != null)
            ?? new HeroListSortMgr_SelectSync().GetHeroData().LastOrDefault()?.aData;
        var levelLabel = GameStringMgr.GetInstance().GetLv();
        var icon = UIResourcesMgr.GetInstance().GetHeroIcon_Large(hero?.HeroId ?? _exampleHeroId);
        Controls.Get<Image>("Image_Low").Sprite = Controls.Get<Image>("Image_High").Sprite = icon;
        Controls.Get<Label>("Text_Low").Text = $"{levelLabel}{hero?.RawLevel ?? 1}";
        Controls.Get<Label>("Text_High").Text = $"{levelLabel}{Resonance.GetSyncLevel()}";
    }

    private void OnSlotShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<HeroSyncItem>(added => added.OnItemClick += OnSlotClick);
        var canBeUnlocked = index == Resonance.MaxResonanceSlot; // only the first locked slot can be unlocked
        item.ShowBySlotData(index, SlotAt(index), canBeUnlocked ? Resonance.NextPrice : null);
    }

    private void OnGuardClick(int index)
    {
        if (Resonance.HeroDataList.ElementAtOrDefault(index) is { } guard)
        {
            UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(guard);
        }
    }

    private void OnSlotClick(int index)
    {
        if (SlotAt(index) is not { } slot)
        {
            if (index == Resonance.MaxResonanceSlot) // the first slot that isn't unlocked yet
            {
                OfferSlot(index + 1);
            }
        }
        else if (slot.HeroId > 0)
        {
            UIMgr.instance.OpenPanel<RemoveHeroPanel>().Show(slot.HeroId, () => Resonance.RequestRemoveSlot(slot.HeroId, slot.Slot));
        }
        else if (SysMgr.GetInstance().SecondsUntil(slot.Cd) > 0) // the slot can't be used for a while after the player has taken a hero out
        {
            OfferSlotReset(slot);
        }
        else
        {
            ChooseHero(slot.Slot);
        }
    }

    private static void OfferSlot(int number)
    {
        const int openSlotQuestionText = 505009;
        if (Resonance.NextPrice is not { } price)
        {
            return;
        }
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(openSlotQuestionText, price.ResNum.ToString()), (ResourceType)price.ResType, price.ResNum, OnUnlockCallback);

        void OnUnlockCallback(bool isAgreed, bool _)
        {
            if (isAgreed)
            {
                Resonance.RequestUnlockSlot(number);
            }
        }
    }

    private static void OfferSlotReset(RESONANCE_SLOT slot)
    {
        const int endWaitQuestionText = 505008;
        var price = Prices.EndResonanceWait(Rules.ResPrice, SysMgr.GetInstance().SecondsUntil(slot.Cd));
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(endWaitQuestionText), price, OnResetCallback);

        void OnResetCallback(bool isAgreed, bool _)
        {
            if (isAgreed)
            {
                Resonance.RequestResetSlot(slot.Slot);
            }
        }
    }

    private static void ChooseHero(int slot)
    {
        const int noHeroToPlaceText = 505010;
        var heroes = new HeroListSortMgr_SelectSync().GetHeroData(); // only heroes who can use a slot
        if (heroes.Count == 0)
        {
            Toast(noHeroToPlaceText);
            return;
        }
        UIMgr.instance.OpenPanel<SelectHeroPanel>().Show(heroes, OnSelectedHero);

        void OnSelectedHero(int hero) => Resonance.RequestPutSlot(hero, slot);
    }

    private void ShowPutResult(int result, int hero)
    {
        Show();
        if (result == 0)
        {
            UIMgr.instance.OpenPanel<HeroSyncResultPanel>().Show(hero);
        }
    }
}

using Vantor.Net;
using Vantor.Sys.LayoutManager;
using Vantor.UI.Account;

namespace Vantor.UI.LayoutManager;

/// <summary>The panel with the saved layouts of the island. Each layout is in a slot, counted from 0.</summary>
public sealed partial class LayoutManagerList : UIBase_Panel
{
    /// <summary>The feature that unlocks the first slot. The features of the other slots follow it in order.</summary>
    private const FunctionOpenType _firstSlotFeature = Feature.Layout1;
    private const int _applyText = 14;
    private const int _inUseText = 90015;
    private const int _emptyLayoutText = 150069;
    private const int _appliedText = 150067;
    private const int _notAppliedText = 150068;

    private TabCtrl GO_ItemsCtrl = null!;

    /// <summary>The usual buttons. Hidden while the player copies a layout.</summary>
    private SceneObject GO_Edit = null!;

    /// <summary>The hint and the button that are shown while the player copies a layout.</summary>
    private SceneObject GO_Copy = null!;
    private Image Btn_Use_Image = null!;
    private Image Button_Edit_Image = null!;
    private Image Button_Copy_Image = null!;
    private GlobalizationTextCtrl Text_Use = null!;

    /// <summary>Whether the panel may close. False from the request to use another layout until the server's answer.</summary>
    private bool CanClose = true;

    /// <summary>Whether the button for editing works. False after the editor has closed, until the island is loaded again.</summary>
    private bool ClickEnable = true;

    /// <summary>Slot of the layout in use.</summary>
    private static int CurSlot => (int)LayoutManagerSys.GetInstance().CurLayoutId;

    /// <summary>The selected slot; below 0 for none.</summary>
    private int SelectedSlot => GO_ItemsCtrl.GetTabId();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.LayoutManager.Prefab.LayoutManagerPanel_prefab;

    public override void OnCreate()
    {
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Use, ShowUseResult);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Copy, ShowCopyResult);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_RefreshShot, RefreshShot);
        this.Hear(SysMessageTypes.SMT_LayoutManager_Save, On_SMT_LayoutManager_Save);
        this.Hear(SysMessageTypes.SMT_LodingOver, AllowEditing);
        LayoutManagerSys.GetInstance().SaveLayoutShot(SelfSceneController.GetInstance().GetLayoutShot(), CurSlot);

        GO_Edit = Controls.Get("GO_Edit");
        GO_Copy = Controls.Get("GO_Copy");
        Btn_Use_Image = Controls.Get<Image>("Btn_Use");
        Button_Edit_Image = Controls.Get<Image>("Button_Edit");
        Button_Copy_Image = Controls.Get<Image>("Button_Copy");
        Text_Use = Controls.Get<GlobalizationTextCtrl>("Text_Use");
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Use", OnBtn_UseClick);
        Controls.OnClick("Button_Edit", OnButton_EditClick);
        Controls.OnClick("Button_Copy", OnButton_CopyClick);
        Controls.OnClick("Button_CopyCancel", EndCopying);
        GO_Copy.GetComponent<PopUpMenu>()!.Closed += EndCopying;
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(_firstSlotFeature));

        GO_ItemsCtrl = Controls.Get("GO_Items").GetOrAddComponent<TabCtrl>();
        GO_ItemsCtrl.InitTab<LayoutItem>("LayoutItem", "Button_Layout");
        GO_ItemsCtrl.ItemClickEvent += OnItemClick;
        GO_ItemsCtrl.ItemSelectEvent += OnItemSelect;
        RefreshItems(isCopying: false);
        GO_ItemsCtrl.SetSelectedTab(CurSlot);
        RefreshButtons();
        Post(SysMessageTypes.SMT_LayoutManager_Enter);
    }

    /// <summary>Blocks the button for editing, because the island isn't loaded yet when the player returns from the editor.</summary>
    public override void OnReshowed() => ClickEnable = false;

    public override bool OnCloseQuery() => CanClose && !_isReplacingIsland;

    public override void OnClosed()
    {
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null); // shows the bars of the main screen
        base.OnClosed();
    }

    private static bool IsEmpty(int slot) => LayoutManagerSys.GetInstance().GetLayout((uint)slot) is not { Data.Count: > 0 };

    /// <summary>Shows whether a slot is locked, and what unlocks it.</summary>
    private static void ShowUnlocking(LayoutItem item, int slot)
    {
        var feature = _firstSlotFeature + slot;
        // stage: the stage of the expedition that unlocks the slot; 0 or less if the player's level unlocks it.
        if (PlayerSys.GetInstance().CheckFunctionOpened(feature, out var stage, out _, ShowTip: false, TextId: 0))
        {
            item.SetUnlockLevel(stage: 0); // the slot is unlocked
            return;
        }
        item.SetUnlockLevel(stage, SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(feature)?.Level ?? 0);
    }

    private LayoutItem? ItemOf(int slot) => GO_ItemsCtrl.GetTabObj(slot) is var tab && tab != null ? tab.GetComponent<LayoutItem>() : null;

    private void RefreshItems(bool isCopying)
    {
        for (var slot = 0; slot < GO_ItemsCtrl.GetTabCount(); slot++)
        {
            var item = ItemOf(slot)!;
            item.ShowLayoutName(slot);
            item.Copy = slot == CopyTabId;
            item.SetUsed(slot == CurSlot);
            ShowUnlocking(item, slot);
            item.SetEmpty(IsEmpty(slot));
            item.SetOperationTipType(isCopying);
            item.ShowLayoutShot(takesPictureIfMissing: slot == CurSlot); // if the layout in use has no picture yet, takes one of the island
        }
    }

    private void RefreshButtons()
    {
        var slot = SelectedSlot;
        var isNoneSelected = SelectedSlot < 0;
        Button_Edit_Image.SetGrey(isNoneSelected);
        Button_Copy_Image.SetGrey(isNoneSelected || IsEmpty(slot));
        Btn_Use_Image.SetGrey(isNoneSelected || slot == CurSlot || IsEmpty(slot));
        Text_Use.RestTextId(!isNoneSelected && slot == CurSlot ? _inUseText : _applyText);
    }

    /// <summary>Copies a layout to the clicked slot if the player is copying one. Returns whether the slot becomes selected.</summary>
    private bool OnItemClick(SceneObject tab, int slot)
    {
        if (ItemOf(slot)!.UnlockLevel != 0) // the slot is locked
        {
            return false;
        }
        var isCopying = CopyTabId >= 0;
        if (!isCopying)
        {
            return true;
        }
        if (slot != CopyTabId)
        {
            CopyTo(slot);
        }
        return false;
    }

    private void OnItemSelect(SceneObject tab, bool selected, int slot)
    {
        ItemOf(slot)!.SetSelected(selected);
        if (selected)
        {
            RefreshButtons();
        }
    }

    private void OnBtn_UseClick()
    {
        var slot = SelectedSlot;
        if (slot < 0 || !CanClose)
        {
            return;
        }
        if (IsEmpty(slot) || slot == CurSlot)
        {
            Toast(IsEmpty(slot) ? _emptyLayoutText : _inUseText);
            return;
        }
        CanClose = false;
        LayoutManagerSys.GetInstance().UseLayout((uint)slot);
    }

    private void OnButton_EditClick()
    {
        // Until the server has answered, the layout lacks a new building, or isn't the copy yet. Saving the layout would undo either.
        if (ClickEnable && SelectedSlot >= 0 && !NetManager.GetInstance().IsAnswerAwaited)
        {
            UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(SelectedSlot);
        }
    }

    private void ShowUseResult(int result)
    {
        CanClose = true;
        if (result != 0)
        {
            LayoutRefusals.Show(Text(_notAppliedText));
            return;
        }
        Toast(_appliedText);
        RefreshButtons();
        RefreshItems(isCopying: false);
    }

    private void On_SMT_LayoutManager_Save()
    {
        RefreshButtons();
        RefreshItems(isCopying: false);
    }

    /// <summary>Shows the new picture of a layout.</summary>
    private void RefreshShot(int slot)
    {
        var item = ItemOf(slot);
        if (item != null)
        {
            item.ShowLayoutShot(takesPictureIfMissing: false);
        }
    }

    private void AllowEditing() => ClickEnable = true;
}

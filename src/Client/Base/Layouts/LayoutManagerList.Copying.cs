using Vantor.Sys.LayoutManager;

namespace Vantor.UI.LayoutManager;

/// <content>The part that copies a layout: from the selected slot to the slot that the player clicks next.</content>
public sealed partial class LayoutManagerList
{
    private const int _chooseSourceText = 90014;
    private const int _replaceLayoutText = 90002;
    private const int _copiedText = 150065;
    private const int _notCopiedText = 150066;

    /// <summary>Slot of the layout that is being copied, counted from 0; -1 for none.</summary>
    private int CopyTabId = -1;

    /// <summary>Slot to which the layout is copied. If it isn't empty, the player is asked first.</summary>
    private int _ToLayoutId;

    /// <summary>Whether a copy is replacing the island. The panel can't close until the server's answer, which gives the buildings new ids.</summary>
    private bool _isReplacingIsland;

    private void OnButton_CopyClick()
    {
        if (SelectedSlot < 0 || IsEmpty(SelectedSlot))
        {
            Toast(_chooseSourceText);
            return;
        }
        CopyTabId = SelectedSlot;
        ShowCopying(true);
    }

    private void CopyTo(int slot)
    {
        _ToLayoutId = slot;
        if (IsEmpty(slot))
        {
            DoCopy();
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(_replaceLayoutText), DoCopy);
    }

    private void DoCopy()
    {
        _isReplacingIsland |= _ToLayoutId == CurSlot;
        LayoutManagerSys.GetInstance().CopyLayout((uint)CopyTabId, (uint)_ToLayoutId);
        EndCopying();
        GO_ItemsCtrl.SetSelectedTab(_ToLayoutId);
    }

    private void EndCopying()
    {
        CopyTabId = -1;
        ShowCopying(false);
        ItemOf(SelectedSlot)!.SetSelected(true); // shows the mark again that was hidden while copying
    }

    /// <summary>Shows the buttons and marks for copying, or the usual ones.</summary>
    private void ShowCopying(bool isCopying)
    {
        GO_Edit.SetActive(!isCopying);
        GO_Copy.SetActive(isCopying);
        RefreshItems(isCopying);
    }

    private void ShowCopyResult(int result)
    {
        _isReplacingIsland = false;
        if (result == 0)
        {
            Toast(_copiedText);
            RefreshButtons();
            RefreshItems(isCopying: false);
        }
        else
        {
            LayoutRefusals.Show(Text(_notCopiedText) + result);
        }
    }
}

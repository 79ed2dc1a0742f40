using Vantor.Sys.LayoutManager;

namespace Vantor.UI.LayoutManager;

/// <content>Copying: the chosen layout is the source, and the next slot that is pressed gets it.</content>
public sealed partial class LayoutManagerList
{
    private const int _chooseSource = 90014;
    private const int _replaces = 90002;
    private const int _copied = 150065;
    private const int _notCopied = 150066;

    /// <summary>The slot that is being copied, or -1.</summary>
    private int CopyTabId = -1;

    /// <summary>The slot of which the player is asked whether it may be replaced.</summary>
    private int _ToLayoutId;

    private void OnButton_CopyClick()
    {
        if (SelectedSlot < 0 || IsEmpty(SelectedSlot))
        {
            Toast(_chooseSource);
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
        MessagePanelMgr.GetInstance().Ask(Text(_replaces), DoCopy);
    }

    private void DoCopy()
    {
        LayoutManagerSys.GetInstance().CopyLayout((uint)CopyTabId, (uint)_ToLayoutId);
        EndCopying();
        GO_ItemsCtrl.SetSelectedTab(_ToLayoutId);
    }

    private void EndCopying()
    {
        CopyTabId = -1;
        ShowCopying(false);
        ItemOf(SelectedSlot)!.SetSelected(true);
    }

    private void ShowCopying(bool isOn)
    {
        GO_Edit.SetActive(!isOn);
        GO_Copy.SetActive(isOn);
        RefreshItems(isOn);
    }

    private void On_SMT_LayoutManager_Copy(int result)
    {
        if (result == 0)
        {
            Toast(_copied);
            RefreshButtons();
            RefreshItems(false);
        }
        else
        {
            LayoutRefusals.Show(Text(_notCopied) + result);
        }
    }
}

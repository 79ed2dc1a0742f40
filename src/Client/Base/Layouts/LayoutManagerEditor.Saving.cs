using BuildingMsg;
using Vantor.Net;
using Vantor.Sys.LayoutManager;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.LayoutManager;

/// <content>The part that saves the layout and closes the editor. If there are changes, the player is asked before it closes.</content>
public sealed partial class LayoutManagerEditor
{
    private const int _leaveUnsavedText = 6031;
    private const int _saveChangesText = 150070;
    private const int _fixedBuildingMissingText = 150055;

    /// <summary>What happens when the panel is asked to close.</summary>
    private Closing _closing = Closing.AfterQuestion;

    private enum Closing
    {
        /// <summary>If there are changes, the player is asked first.</summary>
        AfterQuestion,

        /// <summary>The editor closes when the server has accepted the layout.</summary>
        AfterSaving,

        AtOnce,
    }

    private enum Changes
    {
        Some,
        None,

        /// <summary>Some buildings aren't connected to the core. The player is asked whether to leave without saving.</summary>
        Invalid,
    }

    public override bool OnCloseQuery()
    {
        if (_closing == Closing.AfterQuestion)
        {
            OnBtn_CloseClick(); // closes the panel if there are no changes, otherwise asks the player
            return false;
        }
        return _closing == Closing.AtOnce;
    }

    private void OnBtn_CloseClick()
    {
        if (NetManager.GetInstance().IsAnswerAwaited) // the answer to "Save" gives the island's buildings new ids, so the player must not use the old ones
        {
            return;
        }
        switch (CheckChanged()) // if the layout is invalid, CheckChanged has already asked the player
        {
            case Changes.None:
                CloseNow();
                break;
            case Changes.Some:
                MessagePanelMgr.GetInstance().ShowSaveConfirmPanel(Text(_saveChangesText), (answer, _, _) =>
                {
                    if (answer == ConfirmPanelResult.CANCEL) // the button that discards the changes
                    {
                        CloseNow();
                    }
                    else if (answer == ConfirmPanelResult.OK && DoSave() == 0)
                    {
                        _closing = Closing.AfterSaving;
                    }
                });
                break;
        }
    }

    private void OnButton_SaveClick()
    {
        ShowRaceTabs(isShown: false);
        if (CheckChanged() == Changes.Some)
        {
            DoSave();
        }
    }

    private void On_SMT_LayoutManager_Save(int result)
    {
        if (_closing == Closing.AfterSaving)
        {
            _closing = Closing.AfterQuestion;
            if (result == 0)
            {
                CloseNow();
            }
        }
    }

    private void CloseNow()
    {
        _closing = Closing.AtOnce;
        Close();
    }

    /// <summary>Copies the positions of all buildings from the scene to <c>EditLayout</c>, and compares them with the saved layout.</summary>
    private Changes CheckChanged()
    {
        if (Map.GetEditLayout() is not { } placed) // null if a building isn't connected to the core
        {
            MessagePanelMgr.GetInstance().Ask(Text(_leaveUnsavedText), CloseNow);
            return Changes.Invalid;
        }
        EditLayout.Data.Clear();
        EditLayout.Data.Add(placed.Select(static building => new LAYOUT_DATA
        {
            IndexID = (uint)building.SeverID,
            BuildingId = building.BuildingID,
            HeroId = Map.GetBindHero(building.SeverID),
            PosX = building.posX,
            PosY = building.posY,
        }));
        var saved = LayoutManagerSys.GetInstance().GetLayout(EditLayout.LayoutIdx)?.Data ?? [];
        var isSame = saved.Count == EditLayout.Data.Count && saved.All(old => EditLayout.Data.Any(entry => IsSame(old, entry)));
        return isSame ? Changes.None : Changes.Some;
    }

    /// <summary>Whether two entries have the same kind of building, hero and position. Without a hero, the hero id is 0 or negative.</summary>
    private static bool IsSame(LAYOUT_DATA a, LAYOUT_DATA b) =>
        (a.BuildingId, Math.Max(a.HeroId, 0), a.PosX, a.PosY) == (b.BuildingId, Math.Max(b.HeroId, 0), b.PosX, b.PosY);

    /// <summary>Sends the layout to the server. Returns 0 if it was sent, 2 if it is empty, 3 if it lacks a building that must stay on the island.</summary>
    private int DoSave()
    {
        var result = LayoutManagerSys.GetInstance().SaveLayout(EditLayout);
        if (result != 0)
        {
            Toast(_fixedBuildingMissingText); // an empty layout lacks such buildings, too
        }
        return result;
    }
}

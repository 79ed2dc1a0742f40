using BuildingMsg;
using Vantor.Sys.LayoutManager;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.LayoutManager;

/// <content>The editor closes when there is nothing to lose: the layout is as it was, saved, or given up by the player.</content>
public sealed partial class LayoutManagerEditor
{
    private const int _leaveUnsaved = 6031;
    private const int _saveChanges = 150070;
    private const int _placeFixedFirst = 150055;

    private Closing CanClose = Closing.Asks;

    private enum Closing
    {
        Asks = 0,

        /// <summary>The layout is on its way to the server.</summary>
        Saves = 1,
        Closes = 10,
    }

    private enum Changes
    {
        Some = 0,
        None = 1,

        /// <summary>Something isn't connected. The player is asked whether he gives the layout up.</summary>
        Invalid = 2,
    }

    public override bool OnCloseQuery()
    {
        if (CanClose == Closing.Asks)
        {
            OnBtn_CloseClick(); // with nothing to lose it has closed by itself
            return false;
        }
        return CanClose == Closing.Closes;
    }

    private void OnBtn_CloseClick()
    {
        switch (CheckChanged())
        {
            case Changes.None:
                CloseNow();
                break;
            case Changes.Some:
                MessagePanelMgr.GetInstance().ShowSaveConfirmPanel(TextOf(_saveChanges), (answer, _, _) =>
                {
                    if (answer == ConfirmPanelResult.CANCEL)
                    {
                        CloseNow();
                    }
                    else if (answer == ConfirmPanelResult.OK && DoSave() == 0)
                    {
                        CanClose = Closing.Saves;
                    }
                });
                break;
        }
    }

    private void OnButton_SaveClick()
    {
        ShowRaceTabs(false);
        if (CheckChanged() == Changes.Some)
        {
            DoSave();
        }
    }

    private void On_SMT_LayoutManager_Save(int result)
    {
        if (CanClose == Closing.Saves)
        {
            CanClose = Closing.Asks;
            if (result == 0)
            {
                CloseNow();
            }
        }
    }

    private void CloseNow()
    {
        CanClose = Closing.Closes;
        Close();
    }

    /// <summary>Takes over where everything stands, and compares it with what is saved.</summary>
    private Changes CheckChanged()
    {
        if (Map.GetEditLayout() is not { } placed)
        {
            MessagePanelMgr.GetInstance().Ask(TextOf(_leaveUnsaved), CloseNow);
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
        var isSame = saved.Count == EditLayout.Data.Count && saved.All(old => EditLayout.Data.Any(place => IsSame(old, place)));
        return isSame ? Changes.None : Changes.Some;
    }

    private static bool IsSame(LAYOUT_DATA a, LAYOUT_DATA b) =>
        (a.BuildingId, Math.Max(a.HeroId, 0), a.PosX, a.PosY) == (b.BuildingId, Math.Max(b.HeroId, 0), b.PosX, b.PosY);

    private int DoSave()
    {
        var result = LayoutManagerSys.GetInstance().SaveLayout(EditLayout);
        if (result != 0)
        {
            Toast(_placeFixedFirst);
        }
        return result;
    }
}

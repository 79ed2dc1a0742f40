using System.Globalization;
using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <summary>Shows the selected plot, which is a building with the ground below it: the building's level, look and garrison.</summary>
public sealed class Panel_PlotInfo : BasePanel
{
    /// <summary>The building id of the barracks. No other building can have a soldier.</summary>
    private const int _barracksKind = 6;

    private InputField input_Lvl = null!;
    private InputField input_Skin = null!;
    private Toggle tgl_Garrison = null!;
    private Dropdown dp_PlanMode = null!;

    /// <summary>The plot that is shown; null before the first one.</summary>
    private DungeonToolBuilding? curBuilding;

    /// <summary>Returns the highest level of a building. Dungeons count levels from 1, the table of buildings from 0.</summary>
    private static int MaxLevel(DungeonBuildingInfo building) => Center.RetriveData<FileData>()!.m_BuildingInfo.GetBuildingMaxLevel(building.BuildingID) + 1;

    private bool CanHaveSoldier => curBuilding != null && curBuilding.dungeonBuildingInfo.BuildingID == _barracksKind;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_PlotInfo");
        GetChild<Toggle>("tgl_Core")!.Interactable = false;
        // CheckNegative reads a number. It returns 0 for a negative number or any other text.
        input_Lvl = GetChild<InputField>("input_Lvl")!;
        input_Lvl.Ended.Add(text => ChangeBuilding(building => building.BuildingLevel = Math.Clamp(Panel_DungeonInfo.CheckNegative(text), 1, MaxLevel(building))));
        input_Skin = GetChild<InputField>("input_Skin")!;
        input_Skin.Ended.Add(text => ChangeBuilding(building => building.Skin = Panel_DungeonInfo.CheckNegative(text)));
        tgl_Garrison = GetChild<Toggle>("tgl_Garrison")!;
        tgl_Garrison.Changed.Add(ShowGarrison);
        dp_PlanMode = GetChild<Dropdown>("dp_PlanMode")!;
        dp_PlanMode.SetOptions(["主动进攻", "主动防守"]); // what the garrison does: "attacks" or "defends"
        dp_PlanMode.Changed.Add(index => ChangeBuilding(building => building.e_PlanMode = index));
        GetChild<Button>("btn_Soldier")!.Clicked.Add(() => MessageBroker.Default.Publish(new MessageEnum.OnGarrisonSoldier(curBuilding!.ID)));
        GetChild<Button>("btn_Del")!.Clicked.Add(DeletePlot);
        HearAlways<DungeonToolBuilding>(OnShowPlot);
        HearAlways<InputController.OnKeyUp>(static _ =>
        {
            if (Pointers.Selected == null || Pointers.Selected.GetComponent<InputField>() == null)
            {
                DeletePlot(); // OnKeyUp is only sent for the Delete key
            }
        });
    }

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        Hear<MessageEnum.EditorChanged>(_ => ShowPosition()); // the plot may have been moved
    }

    public override void OnClose()
    {
        base.OnClose();
        Center.View.ClosePanel(DungeonEditor.Panel_GarrisonList);
    }

    private static void DeletePlot()
    {
        var selected = Cache?.curEditBuildingInfo;
        if (selected != null && selected.ID != DungeonEditor.CorePlotId && Cache!.buildingDic.Count > 1)
        {
            (Center.View.GetPanel(DungeonEditor.Panel_PlotEditor) as Panel_PlotEditor)?.Drop(); // puts down a plot that is being moved
            Center.Controller.ExecuteCommand<Command_DeletePlot>(selected);
        }
    }

    private void SetText(string label, string text) => GetChild<Label>(label)!.Text = text;

    private void ShowPosition()
    {
        if (curBuilding != null)
        {
            var building = curBuilding.dungeonBuildingInfo;
            SetText("txt_Grid", $"({building.PosX},{building.PosY})");
            SetText("txt_Pos", string.Create(CultureInfo.InvariantCulture, $"({building.PosX * BaseGrid.CellSize},0,{building.PosY * BaseGrid.CellSize})"));
        }
    }

    /// <summary>Shows the values of a plot that was just selected.</summary>
    private void OnShowPlot(DungeonToolBuilding plot)
    {
        var building = plot.dungeonBuildingInfo;
        curBuilding = plot;
        SetText("Lbl_WindowTitle", $"建筑信息：{building.BuildingName}"); // "Building: …"
        SetText("txt_PlotID", plot.ID.ToString());
        SetText("txt_TblID", building.BuildingID.ToString());
        ShowPosition();
        input_Lvl.SetQuietly(building.BuildingLevel.ToString(CultureInfo.InvariantCulture));
        input_Skin.SetQuietly(building.Skin.ToString(CultureInfo.InvariantCulture));
        GetChild<Toggle>("tgl_Core")!.SetQuietly(building.Core == 1);
        tgl_Garrison.SetQuietly(plot.characterDic.Count > 0 || (CanHaveSoldier && building.soldier != null));
        dp_PlanMode.SetQuietly(building.e_PlanMode);
        GetChild<Button>("btn_Del")!.Interactable = plot.ID != DungeonEditor.CorePlotId;
        plot.Owner.SetLayerRecursively(Layers.Number(DungeonEditor.SelectedLayer));
        ShowGarrison(tgl_Garrison.IsOn);
    }

    /// <summary>Shows the garrison and its settings, or hides them. A hidden garrison stays as it is.</summary>
    private void ShowGarrison(bool isOn)
    {
        if (isOn)
        {
            Center.View.OpenPanel(DungeonEditor.Panel_GarrisonList);
            MessageBroker.Default.Publish(new MessageEnum.OnGarrisonList(curBuilding!.ID));
        }
        else
        {
            Center.View.ClosePanel(DungeonEditor.Panel_GarrisonList);
        }
        GetChild<Transform>("btn_Soldier")!.Owner.SetActive(isOn && CanHaveSoldier);
        dp_PlanMode.Owner.SetActive(isOn);
    }

    private void ChangeBuilding(Action<DungeonBuildingInfo> change)
    {
        if (curBuilding != null)
        {
            change(curBuilding.dungeonBuildingInfo);
            ReportChange();
        }
    }
}

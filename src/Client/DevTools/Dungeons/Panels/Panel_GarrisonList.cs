using Vantor.Battle.Pools;
using Vantor.Game.Map;
using Vantor.UI.Scroller;

namespace Vantor.DevTools.Dungeons;

/// <summary>A slot for a hero at the edge of a plot, or for the soldier in its middle.</summary>
public sealed class GarrisonData(DungeonToolBuilding parentBuilding, Vector3 position, params int[] types)
{
    /// <summary>The plot to which the slot belongs.</summary>
    public readonly DungeonToolBuilding parentBuilding = parentBuilding;
    public readonly Vector3 position = position;

    /// <summary>Types of characters that the slot accepts, as in the table of heroes.</summary>
    public readonly int[] types = types;
    public DungeonToolCharacter? character;

    /// <summary>Whether this is the soldier's slot in the middle of the plot.</summary>
    public bool IsSoldier => types[^1] == DungeonCharacters.Soldier;
}

/// <summary>The panel with the garrison of the selected plot.</summary>
public sealed class Panel_GarrisonList : BasePanel
{
    private const float _rowHeight = 202;

    private readonly List<GarrisonData> _garrisonDatas = [];

    /// <summary>The marks of the slots on the ground.</summary>
    private readonly List<Actor> baseActors = [];
    private ScrollerController<GarrisonCellView> _controller = null!;

    /// <summary>The card with a single slot: the slot that was tapped, or the soldier's.</summary>
    private GarrisonCellView GarrisonDataCell = null!;

    /// <summary>Provides the marks of the slots.</summary>
    private ActorPool heroBasePool = null!;

    /// <summary>Returns the cell at a point of the world. Tolerates rounding errors in the position.</summary>
    public static (int X, int Y) CellOf(Vector3 position)
    {
        return (Cell(position.X), Cell(position.Z));

        static int Cell(float coordinate) => (int)MathF.Round(coordinate / BaseGrid.CellSize, 3);
    }

    /// <summary>Returns the points at the edge of a plot where slots can be. Some plots have fewer slots than points.</summary>
    /// <param name="width">Width of the plot in cells.</param>
    public static List<Vector3> GetGarrisonPoints(int width, Vector3 middle)
    {
        const float step = 3;
        var edge = (width - 2) * BaseGrid.CellSize / 2; // from the middle to the outermost slots, one cell inside the plot
        var pointsBetweenCorners = Math.Max((int)MathF.Ceiling((width * 0.5f) - 2), 0); // on each side
        var points = new List<Vector3>();
        foreach (var (x, z, alongX, alongZ) in ((float, float, float, float)[])[(-edge, edge, step, 0), (-edge, -edge, 0, step), (edge, -edge, -step, 0), (edge, edge, 0, -step)])
        {
            for (var i = 0; i <= pointsBetweenCorners; i++)
            {
                points.Add(new(middle.X + x + (i * alongX), 0, middle.Z + z + (i * alongZ)));
            }
        }
        return points;
    }

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_GarrisonList");
        var template = GetChild<Transform>("CellGo")!.Owner;
        GarrisonDataCell = SceneObject.Instantiate(template, mainPanel).AddComponent<GarrisonCellView>();
        GarrisonDataCell.Owner.Name = "GarrisonDataCell";
        var setting = new ScrollerSetting(Spacing: 10, Padding: new Padding(5));
        UIMgr.CreateScroller(out _controller, setting, GetChild<ScrollView>("scrollRect_Plot")!, template);
        _controller.GetNumberOfCellsFunc = () => _garrisonDatas.Count;
        _controller.GetCellViewSizeFunc = static _ => _rowHeight;
        _controller.FillCell = (cell, index) =>
        {
            cell.Owner.Name = $"Garrison_{index}";
            cell.SetData(_garrisonDatas[index]);
        };
        heroBasePool = new ActorPool(BevID.Hero_Base, level: 0, skinID: 0, E_Entity.Actor, MapData.GetInstance().MapObj[MapData.BuildingsObject]!.Transform);
    }

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        GarrisonDataCell.Owner.SetActive(false);
        Hear<MessageEnum.OnGarrisonList>(message => ShowGarrisonInfos(message.PlotId));
        Hear<MessageEnum.OnGarrisonSoldier>(message => ShowSoldier(message.PlotId));
        Hear<MessageEnum.OnSelectGarrisonBase>(message =>
        {
            if (message.DataIdx < _garrisonDatas.Count)
            {
                Show(_garrisonDatas[message.DataIdx], message.screenPos);
            }
        });
        Hear<MessageEnum.EditorChanged>(_ => Refresh());
    }

    public override void OnClose()
    {
        base.OnClose();
        GarrisonDataCell.Owner.SetActive(false);
        ClearBaseActor();
        Center.View.ClosePanel(DungeonEditor.Panel_CharacterList);
    }

    private void ShowGarrisonInfos(int plotId)
    {
        ClearBaseActor();
        _garrisonDatas.Clear();
        GarrisonDataCell.Owner.SetActive(false);
        var plot = Cache?.buildingDic.GetValueOrDefault(plotId);
        if (plot != null)
        {
            var width = (int)DungeonEditor.GetBuildingSize(plot.dungeonBuildingInfo).X;
            var slotCount = (width / 2 * 4) - 4; // there can be more points than slots
            foreach (var point in GetGarrisonPoints(width, plot.Transform.Position).Take(slotCount))
            {
                Mark(point, _garrisonDatas.Count);
                _garrisonDatas.Add(new(plot, point, DungeonCharacters.Hero, DungeonCharacters.Guard));
            }
            foreach (var character in plot.characterDic.Values)
            {
                var slot = _garrisonDatas.Find(slot => StandsAt(character.dungeonCharacterInfo, slot.position));
                if (slot != null)
                {
                    slot.character = character;
                }
            }
        }
        _controller.ReloadData();
    }

    private static bool StandsAt(DungeonCharacterInfo character, Vector3 position)
    {
        const float tolerance = 0.5f; // in units of the world
        return MathF.Abs(position.X - (character.PosX * BaseGrid.CellSize)) < tolerance && MathF.Abs(position.Z - (character.PosY * BaseGrid.CellSize)) < tolerance;
    }

    /// <summary>Updates the list and the card, since both may show the same slot.</summary>
    private void Refresh()
    {
        for (var i = 0; i < _garrisonDatas.Count; i++)
        {
            _controller.scroller.Refresh(i);
        }
        GarrisonDataCell.Refresh();
    }

    private void Mark(Vector3 point, int index)
    {
        var marker = heroBasePool.Rent();
        marker.Owner.SetActive(true);
        marker.Transform.Position = point + new Vector3(0, 0.2f, 0);
        marker.Transform.LocalScale = new Vector3(0.93f);
        marker.Owner.SetLayerRecursively(Layers.Number(DungeonEditor.SlotLayer));
        marker.Owner.GetOrAddComponent<BoxCollider>().Size = new Vector3(2, 1, 2);
        marker.Owner.GetOrAddComponent<DungeonToolBase>().DataIdx = index;
        baseActors.Add(marker);
    }

    private void ClearBaseActor()
    {
        baseActors.ForEach(heroBasePool.Return);
        baseActors.Clear();
    }

    private void ShowSoldier(int plotId)
    {
        var plot = Cache?.buildingDic.GetValueOrDefault(plotId);
        if (plot != null)
        {
            var slot = new GarrisonData(plot, plot.Transform.Position, DungeonCharacters.Soldier) { character = plot.SoldierCharacter };
            var screenPoint = Camera.Main!.WorldToScreenPoint(slot.position);
            Show(slot, new(screenPoint.X, screenPoint.Y));
        }
    }

    /// <summary>Shows the card of a slot at a point of the screen.</summary>
    private void Show(GarrisonData slot, Vector2 screen)
    {
        var card = (RectTransform)GarrisonDataCell.Transform;
        card.Owner.SetActive(true);
        card.LocalPosition = new Vector3(((RectTransform)mainPanel!).FromScreen(screen), 0);
        GarrisonDataCell.SetData(slot);
    }
}

using Assets.Scripts.Sys.Guild;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <summary>The view for building and arranging the territory of the guild (here called an alliance).</summary>
public sealed partial class AllianceCreateView : MapLayoutView
{
    /// <summary>Id of a building that the server doesn't know yet.</summary>
    internal const int NewBuildingId = 0;

    /// <summary>Colours of the trees. They are always in blossom, so that players can tell the territory from their own island.</summary>
    private static readonly Color[] _treeColors = [Color.Parse("#F4B6CC"), Color.Parse("#F7CBDA"), Color.Parse("#EE9DBB"), Color.Parse("#57A84F")];

    private AllianceBuildingMove _hand = null!;

    /// <summary>Whether the player is placing a new building and hasn't confirmed or cancelled it yet.</summary>
    internal bool IsPlacing { get; private set; }

    /// <summary>Whether a building is selected or held.</summary>
    internal bool HasSelection => SelectedBuilding != null;

    /// <summary>Tells the screens, not the server, what the player does.</summary>
    internal GuildBuildingMsg Messages { get; } = new();

    internal override BaseGrid Grid => _mapData.allianceGrid;

    internal override MapLayoutBuilding Buildings => AllianceBuilding.GetInstance();

    protected override Color[]? TreeColors => _treeColors;

    protected override bool IsOwnIsland => false;

    public static new AllianceCreateView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<AllianceCreateView>();

    /// <summary>Returns the screen position for the buttons of a building.</summary>
    /// <param name="ServerId">Id of the building; -1 for the selected one.</param>
    /// <param name="direction">True for a position below the building, false for one above it.</param>
    public override Vector2 GetPositionUI(int ServerId, bool direction) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetPositionUI(ServerId, mapObj.Transform, Grid.Cells, mainCamera, can, SelectedBuilding, direction, specialBuilding: false);

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    public override Vector2 GetVerticesUI(int ServerId) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetVerticesUIGuild(ServerId, mapObj.Transform, Grid, mainCamera, can);

    /// <summary>
    /// Adds one of the guild's buildings. If its position is missing or not free, finds another and writes it to <paramref name="building"/>.
    /// </summary>
    /// <param name="pos">Not used.</param>
    public override void AddBuilding(SM_AddBuilding building, int pos)
    {
        PutDownHeldBuilding();
        if (InfoOf(building.BuildingID) is not { } info)
        {
            return;
        }
        var size = new Vector2(info.Width, info.Height);
        if (Grid.IsFree(new Vector2(building.posX, building.posY), size) || FindPlace(building, size, isSmall: false))
        {
            PlaceBuilding(building);
            UpdatePlants(); // hides the plants below it
        }
    }

    /// <summary>Creates a new building for the player to place. Returns false if there is no room.</summary>
    /// <param name="building">Id of the kind of building.</param>
    public bool CreateBuilding(int building)
    {
        if (IsPlacing)
        {
            return true;
        }
        PutDownHeldBuilding();
        if (InfoOf(building) is { } info)
        {
            AllianceBuilding.GetInstance().CreatebuildingSize = new Vector2(info.Width, info.Height);
        }
        var placed = new SM_AddBuilding { SeverID = NewBuildingId, BuildingID = building };
        IsPlacing = CreateBuilding(placed);
        if (IsPlacing)
        {
            Messages.Send_CreateMoveBuilding_Msg(building, placed.posX, placed.posY, true); // true: the building can stand there
        }
        return IsPlacing;
    }

    /// <summary>Ends the placing of a new building. Removes the building if the player has cancelled.</summary>
    public override void ConfirmBuilding(bool create)
    {
        IsPlacing = false;
        if (create)
        {
            PutDownHeldBuilding();
        }
        else
        {
            DelBuilding(NewBuildingId);
        }
    }

    /// <summary>Adds a building that the server has accepted, or removes a refused building.</summary>
    /// <param name="IsCreate">Whether the server has accepted the building.</param>
    /// <param name="building">The building; can be null if the server has refused it.</param>
    public override void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        if (!IsCreate)
        {
            IsPlacing = false;
        }
        var isUpgradeRefused = !IsCreate && building is { Level: > 0 };
        if (isUpgradeRefused)
        {
            base.SeverConfirmBuilding(IsCreate, building);
            return;
        }
        DelBuilding(NewBuildingId); // an accepted building is added again below, with its id from the server
        if (IsCreate && building != null)
        {
            PlaceBuilding(building);
            UpdatePlants();
        }
    }

    /// <summary>Deselects the selected building, unless the player holds it.</summary>
    public override void UnCheckShader() => _hand.UnCheckShader();

    /// <summary>Puts down the held building and clears the selection. Does nothing while a new building is being placed.</summary>
    public void ReleaseBuilding()
    {
        if (!IsPlacing)
        {
            _hand.DownMove();
            _hand.Deselect();
        }
    }

    /// <summary>Removes all buildings.</summary>
    public override void EmptyBuilding()
    {
        IsPlacing = false;
        base.EmptyBuilding();
    }

    internal override bool CanPlace(Vector2 position, Vector2 size, bool isSmall) => Grid.CanPlace(position, size);

    private protected override MapLayoutBuildingMove CreateBuildingMove(SceneObject buildAreaMarks) =>
        _hand = new AllianceBuildingMove(this, buildAreaMarks);

    protected override void Created() => this.Hear<BuildingData?>(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, building =>
    {
        if (building != null)
        {
            ShowWork(building);
        }
    });

    protected override void FollowTouches() => _hand.FollowTouches(canMove: ScriptCollections);

    /// <summary>Enters a building into the grid.</summary>
    protected override void SetGlLs(SM_AddBuilding building, BuildingBaseInfo info) =>
        Grid.PlaceBuilding(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level, new Vector2(info.Width, info.Height), info.NoBlock);

    /// <summary>Returns the side of the ground in cells: always the largest one, whatever the core's level.</summary>
    protected override int GetSideLength(int coreLevel) => BaseGrid.mapSize[^1];

    protected override bool IsCore(int buildingID) => buildingID == GuildBuildingSys.CoreCrystaId;

    /// <summary>Shows that work on a building has begun or ended.</summary>
    private void ShowWork(BuildingData building)
    {
        var model = BuildingIdentity.Find(mapObj == null ? null : mapObj.Transform, building.IndexId);
        if (model == null)
        {
            return;
        }
        if (building.EndTime > 0)
        {
            AllianceBuilding.BeginWork(model, building.BuildingId);
        }
        else
        {
            Buildings.EndWork(model, building.BuildingId);
        }
    }
}

using GuildMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <summary>The buildings of the guild's territory and their places in each layout. The player arranges a copy, which counts once it is saved.</summary>
public sealed partial class GuildBuildingSys : Sys_Singleton<GuildBuildingSys>, ISubSys
{
    /// <summary>Used in place of a layout's id for the layout that the guild uses.</summary>
    public const int LayoutInUse = -1;

    /// <summary>Used in place of a layout's id for the layout that was last on the screen, with the player's unsaved changes.</summary>
    public const int EditedLayout = -3;

    /// <summary>Id of the guild's core in the table of its buildings.</summary>
    public const int CoreCrystaId = 101;

    /// <summary>Number of layouts that a territory has. Their ids begin with 1.</summary>
    public const int LayoutCount = 3;

    /// <summary>Id of the research institute in the table.</summary>
    private const int _instituteId = 104;

    /// <summary>Used in place of a layout's id while the data is loaded without being shown.</summary>
    private const int _noLayout = -2;

    /// <summary>The buildings and all layouts as the server has saved them; null until they are loaded.</summary>
    private MSG_RESP_GET_LAYOUT? LayoutData;

    /// <summary>The layout on the screen: a copy of a saved one, with the player's changes. Null until one is shown.</summary>
    private BUILD_LAYOUT? EditingLayout;

    /// <summary>Id of the layout on the screen, or one of the constants that replace it.</summary>
    private int ShowLayoutId = LayoutInUse;

    /// <summary>Whether a layout was shown after the last save request. Such a layout may lack the changes that are being saved.</summary>
    private bool _hasShownSinceSave;

    /// <summary>How the layout on the screen differs from the server's.</summary>
    public enum LayoutState
    {
        Unchanged = 0,

        /// <summary>The layout can't be saved, because it lacks buildings.</summary>
        Incomplete = 1,

        Changed = 2,
    }

    /// <summary>Whether the player may change the territory. It is then locked for all other members.</summary>
    public bool EditLock { get; private set; }

    /// <summary>Id of the layout on the screen, from 1; negative until one is shown.</summary>
    public int ShownLayout => ShowLayoutId;

    /// <summary>Whether the buildings and layouts are loaded. Until then, the territory seems to be empty.</summary>
    public bool LayoutDataLoaded => LayoutData != null;

    public IReadOnlyList<BUILD_INFO> Buildings => LayoutData?.BuildData ?? [];

    private static GuildBuidingInfoMgr Table => SchemeMgr.singleton.GetGuildBuidingInfoMgr();

    private static ulong Now => SysMgr.GetInstance().ServerTime_Second;

    /// <summary>Returns the id of the layout that the guild uses; 0 until it is loaded.</summary>
    public int GetCurLayoutId() => LayoutData?.CurLayoutId ?? 0;

    /// <param name="IndexId">The building's own id, not that of its kind.</param>
    public BUILD_INFO? GetBuilding(int IndexId) => Buildings.FirstOrDefault(building => building.IndexId == IndexId);

    /// <summary>Returns the number of the guild's buildings of one kind.</summary>
    public int GetBuildingCount(int BuildingId) => Buildings.Count(building => building.BuildId == BuildingId);

    /// <summary>Returns the guild's core; null if there is none.</summary>
    public BUILD_INFO? GetCoreCrysta() => Buildings.FirstOrDefault(static building => building.BuildId == CoreCrystaId);

    /// <summary>Returns the level of the guild's core; 0 if there is none.</summary>
    public int GetCoreCrystaLevel() => GetCoreCrysta()?.Level ?? 0;

    /// <summary>Whether the guild's core has its highest level.</summary>
    public bool IsCoreMaxed() => Table.GetBuildingInfo(CoreCrystaId, GetCoreCrystaLevel() + 1) == null;

    /// <summary>Returns the level of the research institute, which limits the guild's technologies; -1 until it is built.</summary>
    public int GetInstituteLevel() => GetBuildingLevel(_instituteId);

    /// <summary>Returns the number of buildings that are being built or upgraded, including those whose time is already up.</summary>
    public int GetUpgradeLen() => Buildings.Count(static building => building.OverTime != 0);

    /// <summary>Returns a building with the countdown of its current work, but without its position; null if there is no such building.</summary>
    /// <param name="IndexId">The building's own id, not that of its kind.</param>
    public BuildingData? GetBuildingData(int IndexId)
    {
        if (GetBuilding(IndexId) is not { } building)
        {
            return null;
        }
        var secondsLeft = building.OverTime > Now ? building.OverTime - Now : 0;
        return new BuildingData
        {
            IndexId = building.IndexId,
            BuildingId = building.BuildId,
            Level = (short)building.Level,
            Status = (short)(building switch
            {
                { OverTime: 0 } => BuildingStatus.None,
                { Level: < 0 } => BuildingStatus.Building,
                _ => BuildingStatus.Updateing,
            }),
            EndTime = secondsLeft,
            Duration = secondsLeft > 0 ? Table.GetBuildingInfo(building.BuildId, building.Level + 1)?.aBuildingLevelInfo.UpTime ?? 0 : 0,
        };
    }

    /// <summary>Whether the guild's level and its other buildings allow the next level. The cost isn't checked.</summary>
    public bool CanUpgrade(int IndexId)
    {
        if (GetBuilding(IndexId) is not { } building || Table.GetBuildingInfo(building.BuildId, building.Level + 1) is not { } next)
        {
            return false;
        }
        var condition = Table.GetUpCondition(building.BuildId, building.Level + 1);
        return next.aBuildingLevelInfo.UpCondition2 <= (GuildSys.GetInstance().GuildData?.GuildMsgData?.Level ?? 0)
            && (condition == null || condition.ConditionDic.All(needed => CheckLevel(needed.Key, needed.Value)));
    }

    /// <summary>Whether the guild has a building of this kind with at least this level.</summary>
    public bool CheckLevel(int BuildingId, int LevelId) => Buildings.Any(building => building.BuildId == BuildingId && building.Level >= LevelId);

    /// <summary>Returns the seconds until the work on a building ends; 0 if there is none. If the time is up, also completes the work.</summary>
    public int GetBuildingEndTime(int IndexId)
    {
        if (GetBuilding(IndexId) is not { OverTime: > 0 } building)
        {
            return 0;
        }
        if (building.OverTime > Now)
        {
            return (int)(building.OverTime - Now);
        }
        UpgradeOver(IndexId);
        return 0;
    }

    /// <summary>Whether a layout can be put in use. It must contain all buildings.</summary>
    public bool CanUsing(int LayoutId) => LayoutId == GetCurLayoutId() || GetLayout(LayoutId)?.Data.Count == GetCurLayout()?.Data.Count;

    /// <summary>Returns how the layout on the screen differs from the server's.</summary>
    public LayoutState CanSaveLayout()
    {
        if (EditingLayout == null)
        {
            return LayoutState.Unchanged;
        }
        if (ShowLayoutId != GetCurLayoutId() && EditingLayout.Data.Count != GetCurLayout()?.Data.Count)
        {
            return LayoutState.Incomplete;
        }
        return EditingLayout.Data.Equals(GetLayout(ShowLayoutId)?.Data) ? LayoutState.Unchanged : LayoutState.Changed;
    }

    /// <summary>Returns the guild's buildings that a layout lacks; null for the layout in use, which contains all buildings.</summary>
    public List<BUILD_INFO>? GetNewBuildingList(int LayoutId)
    {
        if (LayoutId == GetCurLayoutId())
        {
            return null;
        }
        var layout = LayoutId == ShowLayoutId ? EditingLayout : GetLayout(LayoutId);
        return [.. Buildings.Where(building => layout?.Data.Any(position => position.IndexId == building.IndexId) != true)];
    }

    /// <summary>Returns the kinds of buildings of which the guild can still build more.</summary>
    public List<GuildBuildingBaseInfo> GuildBuildingListSort() =>
        [.. Table.aGuildBuildingInfoList._List.Values.Where(info => GetBuildingCount(info.Id) < Table.GetBuildingMaxNum(info.Id, GetCoreCrystaLevel()))];

    /// <summary>Loads the buildings without showing them. If they are already loaded, calls <see cref="FinishBuildings"/>.</summary>
    public void RequestGetLayout()
    {
        if (!LayoutDataLoaded)
        {
            ReloadBuildings();
            return;
        }
        FinishBuildings(); // completes the work that has ended while the territory wasn't shown
    }

    /// <summary>Loads the buildings without showing them, even if they are already loaded: another member may have changed them.</summary>
    public void ReloadBuildings()
    {
        ShowLayoutId = _noLayout;
        Send(new MSG_REQUEST_GET_LAYOUT());
    }

    /// <summary>Shows a layout. If the buildings aren't loaded yet, loads them first.</summary>
    /// <param name="LayoutId">
    /// Number of the layout, from 1; <see cref="LayoutInUse"/>; or <see cref="EditedLayout"/>, which shows the layout in use if no other was on the screen.
    /// </param>
    public void ShowGuildLayout(int LayoutId)
    {
        if (LayoutId == EditedLayout && LayoutDataLoaded && EditingLayout != null)
        {
            ShowEditingLayout(EditingLayout);
            return;
        }
        ShowLayoutId = LayoutId;
        if (!LayoutDataLoaded)
        {
            Send(new MSG_REQUEST_GET_LAYOUT());
            return;
        }
        ShowBuilding();
    }

    /// <summary>Adds a building to a layout, only on this device.</summary>
    /// <param name="aLayout">The layout to change; null for the one on the screen.</param>
    public void AddBuildingToEditingLayout(int IndexId, int PosX, int PosY, BUILD_LAYOUT? aLayout = null) =>
        (aLayout ?? EditingLayout)?.Data.Add(new BUILD_POSITION { IndexId = IndexId, X = PosX, Y = PosY });

    /// <summary>Moves a building in the layout on the screen. The server gets the new place when the layout is saved.</summary>
    public void MoveBuilding(int IndexId, short PosX, short PosY)
    {
        if (EditingLayout?.Data.FirstOrDefault(position => position.IndexId == IndexId) is { } position)
        {
            position.X = PosX;
            position.Y = PosY;
        }
    }

    /// <summary>Completes the work on all buildings whose time is up.</summary>
    public void FinishBuildings()
    {
        foreach (var building in Buildings)
        {
            if (building.OverTime != 0 && building.OverTime <= Now)
            {
                UpgradeOver(building.IndexId);
            }
        }
    }

    /// <summary>
    /// Completes the work on a building, and raises its level by one. New buildings begin with the level -1. So they have level 0 until the server sends
    /// their level.
    /// </summary>
    public void UpgradeOver(int IndexId)
    {
        if (GetBuilding(IndexId) is { } building)
        {
            building.Level++;
            building.OverTime = 0;
            GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(IndexId)!);
        }
    }

    public void Clear()
    {
        LayoutData = null;
        EditingLayout = null;
        _layoutToRestore = null;
        _hasShownSinceSave = false;
        EditLock = false;
        ShowLayoutId = LayoutInUse;
    }

    public void ReuestUpgradeBuilding(int IndexId) => SendOnce<MSG_RESP_GUILD_BUILD_LEVELUP>(new MSG_REQUEST_GUILD_BUILD_LEVELUP { IndexId = IndexId });

    /// <summary>Returns the highest level among the guild's buildings of this kind; -1 if there are none.</summary>
    public int GetBuildingLevel(int BuildingId) => Buildings.Where(building => building.BuildId == BuildingId).Select(static building => building.Level).DefaultIfEmpty(-1).Max();

    public void RequestUseLayout(int LayoutId) => Send(new MSG_REQUEST_USE_LAYOUT { LayoutId = LayoutId });

    public void RequestSaveLayout()
    {
        _hasShownSinceSave = false;
        Send(new MSG_REQUEST_SAVE_LAYOUT { Data = EditingLayout });
    }

    /// <summary>Requests the right to change the territory, or gives it back. When the server grants it, the territory opens.</summary>
    public void RequestLockEdit(bool Lock)
    {
        GuildBuildingSceneController.GetInstance(); // creates the controller, which handles the answer
        if (Lock != EditLock)
        {
            EditLock = false; // once the player has left, they can enter again, whatever the server answers
            SendOnce<MSG_RESP_START_EDIT>(new MSG_REQUEST_START_EDIT { Cancel = !Lock }); // a second answer could open the territory again after the player has left it
        }
    }

    /// <summary>Returns the layout that the guild uses.</summary>
    private BUILD_LAYOUT? GetCurLayout() => GetLayout(GetCurLayoutId());

    private BUILD_LAYOUT? GetLayout(int LayoutId) => LayoutData?.LayoutData.ElementAtOrDefault(LayoutId - 1);

    /// <summary>Returns the layout to show; null if there is none. A layout that was never saved starts with the core alone.</summary>
    private BUILD_LAYOUT? GetShowingLayout()
    {
        if (ShowLayoutId == _noLayout || LayoutData == null)
        {
            return null;
        }
        ShowLayoutId = ShowLayoutId < 0 ? GetCurLayoutId() : ShowLayoutId;
        if (GetLayout(ShowLayoutId) is not { Data.Count: > 0 })
        {
            if (GetCurLayout()?.Data.FirstOrDefault(position => position.IndexId == GetCoreCrysta()?.IndexId) is not { } core)
            {
                return null;
            }
            SetLayout(new BUILD_LAYOUT { Id = ShowLayoutId, Data = { core.Clone() } });
        }
        return GetLayout(ShowLayoutId);
    }

    /// <summary>Shows the layout as the server has it. Changes that the player hasn't saved are lost.</summary>
    private void ShowBuilding()
    {
        _hasShownSinceSave = true;
        EditingLayout = GetShowingLayout()?.Clone();
        if (EditingLayout != null)
        {
            EditingLayout.Id = ShowLayoutId;
            ShowEditingLayout(EditingLayout);
        }
    }

    /// <summary>Shows a layout with the player's changes, and the countdowns of its buildings.</summary>
    private void ShowEditingLayout(BUILD_LAYOUT layout)
    {
        GuildBuildingSceneController.GetInstance().ShowBuilding(layout);
        Post(Vantor.Sys.SysMessage.SysMessageTypes.SMT_GuildBuilding_ShowLayout, ShowLayoutId, data: 0);
        foreach (var position in layout.Data)
        {
            if (GetBuildingEndTime(position.IndexId) > 0)
            {
                GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(position.IndexId)!);
            }
        }
    }
}

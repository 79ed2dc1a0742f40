using GuildMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <summary>
/// The buildings of the guild's territory, and where they stand in each of its layouts. What the player arranges changes only a copy
/// until he saves it. One member at a time may do so.
/// </summary>
public sealed partial class GuildBuildingSys : Sys_Singleton<GuildBuildingSys>, ISubSys
{
    /// <summary>Shows the layout that the guild uses.</summary>
    public const int LayoutInUse = -1;

    public const int CoreCrystaId = 101;
    private const int _institute = 104;

    /// <summary>The data was asked for without anybody looking at it.</summary>
    private const int _nothing = -2;

    private MSG_RESP_GET_LAYOUT? LayoutData;
    private BUILD_LAYOUT? EditingLayout;

    /// <summary>The layout in use as it was before it was saved for a new building. It comes back if there will be none.</summary>
    private BUILD_LAYOUT? _earlier;

    private int ShowLayoutId = LayoutInUse;

    /// <summary>How far the layout on the screen is from what the server has.</summary>
    public enum LayoutState
    {
        Unchanged = 0,

        /// <summary>Buildings are missing, so it can't be saved.</summary>
        Incomplete = 1,

        Changed = 2,
    }

    /// <summary>The player may change the territory, and nobody else.</summary>
    public bool EditLock { get; private set; }

    /// <summary>The layout on the screen, from 1.</summary>
    public int ShownLayout => ShowLayoutId;

    /// <summary>Before that, the territory answers as if it were empty.</summary>
    public bool LayoutDataLoaded => LayoutData != null;

    public IReadOnlyList<BUILD_INFO> Buildings => LayoutData?.BuildData ?? [];

    private static GuildBuidingInfoMgr Table => SchemeMgr.singleton.GetGuildBuidingInfoMgr();

    private static ulong Now => SysMgr.GetInstance().ServerTime_Second;

    public int GetCurLayoutId() => LayoutData?.CurLayoutId ?? 0;

    public BUILD_INFO? GetBuilding(int IndexId) => Buildings.FirstOrDefault(building => building.IndexId == IndexId);

    public int GetBuildingCount(int BuildingId) => Buildings.Count(building => building.BuildId == BuildingId);

    public BUILD_INFO? GetCoreCrysta() => Buildings.FirstOrDefault(static building => building.BuildId == CoreCrystaId);

    /// <summary>The level that limits how much the guild can build.</summary>
    public int GetCoreCrystaLevel() => GetCoreCrysta()?.Level ?? 0;

    /// <summary>The level that limits which technologies the guild can have; -1 before the institute is finished.</summary>
    public int GetInstituteLevel() => GetBuildingLevel(_institute);

    /// <summary>What is being built or raised. What is due counts until somebody has ended it.</summary>
    public int GetUpgradeLen() => Buildings.Count(static building => building.OverTime != 0);

    public BuildingData? GetBuildingData(int IndexId)
    {
        if (GetBuilding(IndexId) is not { } building)
        {
            return null;
        }
        var left = building.OverTime > Now ? building.OverTime - Now : 0;
        return new BuildingData
        {
            IndexId = building.IndexId,
            BuildingId = building.BuildId,
            Level = (short)building.Level,
            EndTime = left,
            Duration = left > 0 ? Table.GetBuildingInfo(building.BuildId, building.Level + 1)?.aBuildingLevelInfo.UpTime ?? 0 : 0,
        };
    }

    /// <summary>The guild and its other buildings are far enough for the next level. Money is another matter.</summary>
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

    /// <summary>The guild has such a building of at least that level.</summary>
    public bool CheckLevel(int BuildingId, int LevelId) => Buildings.Any(building => building.BuildId == BuildingId && building.Level >= LevelId);

    /// <summary>Seconds until the work on a building ends. What is due ends now: 0.</summary>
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

    /// <summary>A layout that lacks buildings can't be used.</summary>
    public bool CanUsing(int LayoutId) => LayoutId == GetCurLayoutId() || GetLayout(LayoutId)?.Data.Count == GetCurLayout()?.Data.Count;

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

    /// <summary>What the guild has built, and a layout doesn't show; the one on the screen counts as the player has arranged it.</summary>
    /// <returns>Null for the layout in use, which has a place for everything.</returns>
    public List<BUILD_INFO>? GetNewBuildingList(int LayoutId)
    {
        if (LayoutId == GetCurLayoutId())
        {
            return null;
        }
        var layout = LayoutId == ShowLayoutId ? EditingLayout : GetLayout(LayoutId);
        return [.. Buildings.Where(building => layout?.Data.Any(place => place.IndexId == building.IndexId) != true)];
    }

    /// <summary>What the guild can still build.</summary>
    public List<GuildBuildingBaseInfo> GuildBuildingListSort() =>
        [.. Table.aGuildBuildingInfoList._List.Values.Where(info => GetBuildingCount(info.Id) < Table.GetBuildingMaxNum(info.Id, GetCoreCrystaLevel()))];

    /// <summary>Fetches the buildings, if they aren't here, without showing them.</summary>
    public void RequestGetLayout()
    {
        if (!LayoutDataLoaded)
        {
            ShowLayoutId = _nothing;
            Send(new MSG_REQUEST_GET_LAYOUT());
            return;
        }
        FinishBuildings(); // nobody else does while the territory isn't shown
    }

    /// <param name="LayoutId">From 1, or <see cref="LayoutInUse"/>.</param>
    public void ShowGuildLayout(int LayoutId)
    {
        ShowLayoutId = LayoutId;
        if (!LayoutDataLoaded)
        {
            Send(new MSG_REQUEST_GET_LAYOUT());
            return;
        }
        ShowBuilding();
    }

    /// <param name="aLayout">Null for the one on the screen.</param>
    public void AddBuildingToEditingLayout(int IndexId, int PosX, int PosY, BUILD_LAYOUT? aLayout = null) =>
        (aLayout ?? EditingLayout)?.Data.Add(new BUILD_POSITION { IndexId = IndexId, X = PosX, Y = PosY });

    public void MoveBuilding(int IndexId, short PosX, short PosY)
    {
        if (EditingLayout?.Data.FirstOrDefault(place => place.IndexId == IndexId) is { } place)
        {
            place.X = PosX;
            place.Y = PosY;
        }
    }

    /// <summary>Ends what is due.</summary>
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

    /// <summary>The work on a building has ended: it has a level more. With which one a new building begins, the server tells.</summary>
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
        _earlier = null;
        EditLock = false;
        ShowLayoutId = LayoutInUse;
    }

    /// <summary>The server knows only what is saved. Where the player has just made room, he is asked to save that, too.</summary>
    public void RequestCreateBuilding(int BuildingId, short PosX, short PosY)
    {
        const int saveAndBuild = 683106;
        var request = new MSG_REQUEST_CREATE_GUILD_BUILD { BuildId = BuildingId, X = PosX, Y = PosY };
        if (CanSaveLayout() != LayoutState.Changed || IsFree(GetCurLayout(), request))
        {
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(saveAndBuild), (answer, _, _) =>
        {
            if (answer != ConfirmPanel.ConfirmPanelResult.OK)
            {
                GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(null);
                return;
            }
            _earlier = GetCurLayout()?.Clone();
            RequestSaveLayout();
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
        });
    }

    public void ReuestUpgradeBuilding(int IndexId) => SendOnce<MSG_RESP_GUILD_BUILD_LEVELUP>(new MSG_REQUEST_GUILD_BUILD_LEVELUP { IndexId = IndexId });

    /// <summary>Of the best such building; -1 for none.</summary>
    public int GetBuildingLevel(int BuildingId) => Buildings.Where(building => building.BuildId == BuildingId).Select(static building => building.Level).DefaultIfEmpty(-1).Max();

    public void RequestUseLayout(int LayoutId) => Send(new MSG_REQUEST_USE_LAYOUT { LayoutId = LayoutId });

    public void RequestSaveLayout() => Send(new MSG_REQUEST_SAVE_LAYOUT { Data = EditingLayout });

    /// <summary>Asks for the right to change the territory, or gives it back. With it the player is led there.</summary>
    public void RequestLockEdit(bool Lock)
    {
        GuildBuildingSceneController.GetInstance(); // it waits for the answer
        if (Lock != EditLock)
        {
            Send(new MSG_REQUEST_START_EDIT { Cancel = !Lock });
        }
    }

    private bool IsFree(BUILD_LAYOUT? layout, MSG_REQUEST_CREATE_GUILD_BUILD place)
    {
        var (width, height) = SizeOf(place.BuildId);
        return layout?.Data.Any(other => SizeOf(GetBuilding(other.IndexId)?.BuildId ?? 0) is var taken
            && place.X < other.X + taken.Width && other.X < place.X + width && place.Y < other.Y + taken.Height && other.Y < place.Y + height) != true;

        static (int Width, int Height) SizeOf(int building) => Table.GetBuildingBaseInfo(building) is { } info ? (info.Width * 2, info.Height * 2) : default;
    }

    /// <summary>The one that the guild uses.</summary>
    private BUILD_LAYOUT? GetCurLayout() => GetLayout(GetCurLayoutId());

    private BUILD_LAYOUT? GetLayout(int LayoutId) => LayoutData?.LayoutData.ElementAtOrDefault(LayoutId - 1);

    /// <summary>One that the guild has never saved begins with the core alone. Null when there is nothing to show.</summary>
    private BUILD_LAYOUT? GetShowingLayout()
    {
        if (ShowLayoutId == _nothing || LayoutData == null)
        {
            return null;
        }
        ShowLayoutId = ShowLayoutId < 0 ? GetCurLayoutId() : ShowLayoutId;
        if (GetLayout(ShowLayoutId) is not { Data.Count: > 0 })
        {
            if (GetCurLayout()?.Data.FirstOrDefault(place => place.IndexId == GetCoreCrysta()?.IndexId) is not { } core)
            {
                return null;
            }
            SetLayout(new BUILD_LAYOUT { Id = ShowLayoutId, Data = { core.Clone() } });
        }
        return GetLayout(ShowLayoutId);
    }

    private void ShowBuilding()
    {
        EditingLayout = GetShowingLayout()?.Clone();
        if (EditingLayout is not { } layout)
        {
            return;
        }
        layout.Id = ShowLayoutId;
        GuildBuildingSceneController.GetInstance().ShowBuilding(layout);
        Post(Vantor.Sys.SysMessage.SysMessageTypes.SMT_GuildBuilding_ShowLayout, ShowLayoutId, 0);
        foreach (var place in layout.Data)
        {
            if (GetBuildingEndTime(place.IndexId) > 0)
            {
                GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(place.IndexId)!);
            }
        }
    }
}

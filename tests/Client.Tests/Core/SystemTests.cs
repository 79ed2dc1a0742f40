using System.Collections;
using System.Reflection;
using Google.Protobuf;

namespace Vantor.Tests.Core;

/// <summary>Tests all systems, the objects that keep the data of the features.</summary>
public sealed class SystemTests
{
    /// <summary>
    /// Fields that may keep their value when a player leaves. PlayerSys clears some of them when another player signs in. The others get a new value
    /// before they are used again, or don't depend on the player.
    /// </summary>
    private static readonly string[] _keptFields =
    [
        "PlayerSys.EditorServerIP", "PlayerSys.Port", "PlayerSys.SessionKey", "PlayerSys.NewName", "PlayerSys._dataOwner", "GuideSys.GotBindReward",
        "HeroSys.NewHeroList", "ChatSys.isSave", "ChatSys.sendTimer", "EquipmentSys.HeroEquipList", "OperatingActivitiesSys.CanRequest", "OperatingActivitiesSys.CurDay", "RankListSys.groupRefreshData",
        "GuildSys._Cursor", "GuildSys._lastRequestTime", "GuildSys._LastRequstCursor", "GuildSys._RequestCount", "GuildSys.Last_language_type", "GuildSys.Last_guild_list_type", "GuildSys.Last_SearchName", "RewardBarSys._rewardData", "RewardBarSys._curGetItemId",
        "VisitorSys._VisitorData", "PlayerSys.LoadDay", "GuildWishSys.LoadDay", "HeroCardSys.ReceiveTime", "DailyCycleCardSys.RefreshTime", "Activity_LimitHeroSys.ReceiveDay",
        "OrderQuestSys._QuestId", "QuestSys._QuestId", "QuestSys._NpcId", "QuestSys._curDialogNpc", "QuestSys._OrderQuestData", "ItemSys.SendList", "ItemSys.AcitivityItemList",
        "KingExpeditionSys.LoadDay", "KingExpeditionSys.ShowRankChange", "KingExpeditionSys.IsJoinNoob", "KingExpeditionSys.IsNoobOpen", "ArenaSys.ReceiveTime",
        "BuildingSys.BuildingUnlockMsg", "BuildingSys.BuildQueueExperTime", "BuildingSys.HeroBaseMsg", "BuildingSys.BuildingCanUpdate", "LayoutManagerSys.CurLayoutId",
        "ResourceBuildingSys.SendTimeOut", "ResourceBuildingSys.ReceiveRoleInfo", "ResourceBuildingSys.CanCollect",
        "ActivitySys.refreshTime", "ActivitySys.loginTimes", "ActivitySys.accumulateRewards", "ActivitySys._accumulateAvailable", "ActivitySys.LastGetDay", "ActivitySys.FirstChargeInfo", "ActivitySys.OnlineRewardFlag",
        "ActivityBulletinSys._BulletinRewardMsg", "MapSys._nextMove", "MainMapSys._nextJumpTime", "StoredActivitySys.LoadDay",
    ];

    /// <summary>
    /// Systems that aren't listed in <c>GameSystems</c>, on purpose. VisitorSys registers itself at the first visit, QuestSys passes on the answers for
    /// AchievementSys, and the game has no soldiers and no equipment yet.
    /// </summary>
    private static readonly string[] _unlistedSystems = ["AchievementSys", "EquipmentSys", "SoliderSys", "VisitorSys"];

    private static IEnumerable<Type> SystemTypes => typeof(ISubSys).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(ISubSys)) && type is { IsClass: true, IsAbstract: false });

    /// <summary>A system that is missing in <c>GameSystems</c> isn't registered, and never receives an answer from the server.</summary>
    [Fact]
    public void All_systems_are_registered()
    {
        using var game = TestGame.Playing();
        var registered = (IEnumerable<ISubSys>)FieldsOf(typeof(SysMgr)).Single(static field => field.Name == "SysList").GetValue(SysMgr.GetInstance())!;
        Assert.Empty(SystemTypes.Except(registered.Select(static system => system.GetType())).Select(static type => type.Name).Except(_unlistedSystems));
    }

    /// <summary>Fields that keep their value would show it to the next player on this device.</summary>
    [Fact]
    public void Systems_forget_the_data_of_a_player_who_leaves()
    {
        using var game = TestGame.Playing();
        var kept = new List<string>();
        foreach (var type in SystemTypes.Where(static type => type != typeof(SysMgr)))
        {
            var system = (ISubSys)type.GetMethod("GetInstance", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!.Invoke(null, null)!;
            var fields = FieldsOf(type).ToList();
            fields.ForEach(field => Fill(system, field));
            system.Clear();
            var newSystem = Activator.CreateInstance(type);
            kept.AddRange(fields.Where(field => Describe(field.GetValue(system)) != Describe(field.GetValue(newSystem))).Select(field => $"{type.Name}.{NameOf(field)}"));
        }
        Assert.Empty(kept.Except(_keptFields));
    }

    /// <summary>Returns the fields of a type and of its base classes.</summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type? type) => type == null ? []
        : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Concat(FieldsOf(type.BaseType));

    /// <summary>Returns the name of a field. A field that the compiler has generated gets the name of its property.</summary>
    private static string NameOf(FieldInfo field) => field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;

    /// <summary>Gives a field a value other than its type's default, if one is known. An empty collection gets an entry.</summary>
    private static void Fill(object system, FieldInfo field)
    {
        var (value, type) = (field.GetValue(system), field.FieldType);
        if (value is IEnumerable collection and not string && type.GetMethod("Add", type.GenericTypeArguments) is { } add)
        {
            if (!collection.Cast<object>().Any())
            {
                add.Invoke(value, [.. type.GenericTypeArguments.Select(CreateValue)]);
            }
        }
        else if (!field.IsInitOnly && CreateValue(type) is { } newValue)
        {
            field.SetValue(system, newValue);
        }
    }

    /// <summary>Creates a value that isn't the default of its type. If no such value is known for the type, returns the default.</summary>
    private static object? CreateValue(Type type)
    {
        if (type.IsAssignableTo(typeof(IMessage)))
        {
            var message = (IMessage)Activator.CreateInstance(type == typeof(IMessage) ? typeof(Google.Protobuf.WellKnownTypes.Empty) : type)!;
            message.MergeFrom([0x80, 0x7D, 1]); // a field that no message has
            return message;
        }
        if (type == typeof(string))
        {
            return "known";
        }
        if (type.IsEnum)
        {
            return Enum.ToObject(type, 1);
        }
        if (type.IsPrimitive)
        {
            return Convert.ChangeType(1, type);
        }
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }

    /// <summary>Returns a text that changes when <see cref="Fill"/> has changed the value.</summary>
    private static string? Describe(object? value) => value switch
    {
        IMessage message => $"{message.CalculateSize()} bytes",
        string or ValueType => value.ToString(),
        IEnumerable collection => $"{collection.Cast<object>().Count()} things",
        _ => value?.GetType().Name,
    };
}

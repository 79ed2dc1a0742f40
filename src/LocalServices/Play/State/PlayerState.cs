using ActivityMsg;
using ArenaMsg;
using BuildingMsg;
using DuplicateMsg;
using GuideMsg;
using GuildMsg;
using HeroMsg;
using ItemMsg;
using QuestMsg;
using SoldierMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Everything that the game server knows of one player. What the client is told at login as it stands is kept as that
/// message. Times are seconds of the <see cref="ServerClock"/>.
/// </summary>
public sealed partial class PlayerState
{
    public long Registered { get; set; }

    /// <summary>When the player was last here; to some minutes if his game has broken off. 0 before the first time.</summary>
    public long LastOffline { get; set; }

    public int Logins { get; set; }

    public MSG_DBSERVER_ROLEINFO Role { get; set; } = new();

    public MSG_NOTICE_POWER Power { get; set; } = new();

    /// <summary>The best that the player has had among all, by power; 0 before the first.</summary>
    public int BestPlace { get; set; }

    public MSG_RESP_KING_EXPEDITION_INFO Expedition { get; set; } = new() { Data = new() };

    /// <summary>Of the next star dust, what the heroes had found when the player last came for it. 3600 make a whole one.</summary>
    public long StarDustBegun { get; set; }

    public List<PlacedBuilding> Buildings { get; set; } = [];

    /// <summary>By kind: how many there have been at once. Only a building beyond that brings experience.</summary>
    public Dictionary<int, int> BuildingsEver { get; set; } = [];

    public MSG_RESP_UNLOCK_BUILD_INFO UnlockedBuildings { get; set; } = new();

    public MSG_DBSERVER_LAYOUT_INFO Layouts { get; set; } = new();

    public MSG_DBSERVER_HEROINFO Heroes { get; set; } = new();

    /// <summary>Those whom the tables don't know any more.</summary>
    public List<HERO_INFO> UnknownHeroes { get; set; } = [];

    public MSG_DBSERVER_SOLDIER_INFO Soldiers { get; set; } = new();

    public MSG_DBSERVER_HEROBASE_INFO HeroBases { get; set; } = new();

    public MSG_RESP_GET_ITEM Items { get; set; } = new();

    public MSG_DBSERVER_GUIDE_INFO Guide { get; set; } = new();

    public MSG_RESP_QUEST Quests { get; set; } = new();

    /// <summary>False for a newcomer. Who has done all quests has begun as well.</summary>
    public bool HasBegunQuests { get; set; }

    /// <summary>How often producers were emptied.</summary>
    public int Harvests { get; set; }

    public MSG_DBSERVER_ARENA_INFO Showdown { get; set; } = new();

    public MSG_DBSERVER_ARENA_PLUNDER_INFO PlunderArena { get; set; } = new();

    public MSG_DBSERVER_ARENA_PEAK_INFO PeakArena { get; set; } = new();

    public MSG_NOTICE_FIRST_RECHARGE_INFO FirstRecharge { get; set; } = new();

    public MSG_DBSERVER_ACTIVITY_GIFT_INFO Gifts { get; set; } = new();

    public MSG_DBSERVER_DAILY_CYCLE_CARD_INFO Cards { get; set; } = new();

    public MSG_DBSERVER_ACTIVITY_SYSTEM_INFO PlayTimeGifts { get; set; } = new();

    public MSG_DBSERVER_FEATS_INFO Feats { get; set; } = new() { Data = new() };

    public MSG_DBSERVER_LORD_LV_GIFT_INFO LevelGifts { get; set; } = new() { LordLvGiftData = new() };

    public MSG_DBSERVER_AD_INFO Adverts { get; set; } = new();

    public MSG_DBSERVER_GUILD_INFO Guild { get; set; } = new();
}

using System.Text.Json.Serialization;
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
/// Everything that the game server saves about a player. Data that the client gets at login is saved in the form of the message. Times are seconds of the
/// <see cref="ServerClock"/>.
/// </summary>
public sealed partial class PlayerState
{
    /// <summary>When the player first logged in.</summary>
    public long Registered { get; set; }

    /// <summary>When the player was last online; some minutes too early if the game has crashed. 0 before the first time.</summary>
    [JsonPropertyName("LastOffline")] // here and below: the name in files of earlier versions
    public long LastOnline { get; set; }

    /// <summary>The player's rank by power when they were last online, from 1; 0 before the first time.</summary>
    [JsonPropertyName("LastPlace")]
    public int PowerRankWhenLastOnline { get; set; }

    public int Logins { get; set; }

    /// <summary>The player's name, level, resources and looks.</summary>
    public MSG_DBSERVER_ROLEINFO Role { get; set; } = new();

    /// <summary>The power of the player's heroes and buildings, and the sum.</summary>
    public MSG_NOTICE_POWER Power { get; set; } = new();

    /// <summary>The player's best rank by power so far, from 1; 0 before the first login.</summary>
    [JsonPropertyName("BestPlace")]
    public int BestPowerRank { get; set; }

    public MSG_RESP_KING_EXPEDITION_INFO Expedition { get; set; } = new() { Data = new() };

    /// <summary>Star dust that was left over at the last collection in the expedition, in 1/3600 of a piece.</summary>
    [JsonPropertyName("StarDustBegun")]
    public long StarDustRemainder { get; set; }

    public List<PlacedBuilding> Buildings { get; set; } = [];

    /// <summary>
    /// The highest number of buildings that the island has ever had, by kind. A new building only brings experience if it raises this number.
    /// </summary>
    public Dictionary<int, int> BuildingsEver { get; set; } = [];

    /// <summary>The player's building cards: the level of each unlocked kind of building, from 0.</summary>
    public MSG_RESP_UNLOCK_BUILD_INFO UnlockedBuildings { get; set; } = new();

    public MSG_DBSERVER_LAYOUT_INFO Layouts { get; set; } = new();

    public MSG_DBSERVER_HEROINFO Heroes { get; set; } = new();

    /// <summary>Heroes who are missing in the tables after an update. They return when the tables have them again.</summary>
    public List<HERO_INFO> UnknownHeroes { get; set; } = [];

    /// <summary>Levels that the player, the buildings and the feats have reached, but that are missing in the tables now.</summary>
    public MissingLevels MissingLevels { get; set; } = new();

    /// <summary>Always empty, because soldiers can't be played yet.</summary>
    public MSG_DBSERVER_SOLDIER_INFO Soldiers { get; set; } = new();

    /// <summary>Whether the flag that flies on each hero camp is raised. A state of 0 means lowered.</summary>
    public MSG_DBSERVER_HEROBASE_INFO HeroBases { get; set; } = new();

    public MSG_RESP_GET_ITEM Items { get; set; } = new();

    /// <summary>The parts of the tutorial that the player has completed, and some claimed rewards, such as that for the survey.</summary>
    public MSG_DBSERVER_GUIDE_INFO Guide { get; set; } = new();

    public MSG_RESP_QUEST Quests { get; set; } = new();

    /// <summary>Whether the player has ever got a main quest.</summary>
    public bool HasBegunQuests { get; set; }

    /// <summary>How often the player has collected resources from buildings.</summary>
    public int Harvests { get; set; }

    /// <summary>The player's current season in the showdown, one of the three arenas.</summary>
    public MSG_DBSERVER_ARENA_INFO Showdown { get; set; } = new();

    /// <summary>The player's current season in the Sky Arena, where players raid islands.</summary>
    public MSG_DBSERVER_ARENA_PLUNDER_INFO PlunderArena { get; set; } = new();

    public MSG_DBSERVER_ARENA_PEAK_INFO PeakArena { get; set; } = new();

    /// <summary>The gifts for the player's first top-up.</summary>
    public MSG_NOTICE_FIRST_RECHARGE_INFO FirstRecharge { get; set; } = new();

    /// <summary>Gifts that the mall has offered to the player, such as special offers, and how often the player has bought them.</summary>
    public MSG_DBSERVER_ACTIVITY_GIFT_INFO Gifts { get; set; } = new();

    /// <summary>The weekly and monthly cards that the player has bought. They bring a reward every day.</summary>
    public MSG_DBSERVER_DAILY_CYCLE_CARD_INFO Cards { get; set; } = new();

    /// <summary>The claimed gifts for the time since the player's first login, one bit each.</summary>
    [JsonPropertyName("PlayTimeGifts")]
    public MSG_DBSERVER_ACTIVITY_SYSTEM_INFO TimeGifts { get; set; } = new();

    /// <summary>The grade that the player has reached in the feats. It brings a reward every day.</summary>
    public MSG_DBSERVER_FEATS_INFO Feats { get; set; } = new() { Data = new() };

    public MSG_DBSERVER_LORD_LV_GIFT_INFO LevelGifts { get; set; } = new() { LordLvGiftData = new() };

    /// <summary>How often the player has used each kind of advert today.</summary>
    public MSG_DBSERVER_AD_INFO Adverts { get; set; } = new();

    /// <summary>The player's guild, and open applications to guilds.</summary>
    public MSG_DBSERVER_GUILD_INFO Guild { get; set; } = new();
}

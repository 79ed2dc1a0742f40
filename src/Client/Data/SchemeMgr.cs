using GameUtils;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>
/// Access to the design tables, with a manager for each group of tables. The tables that <c>Loading_GameData</c> loads are empty before it runs.
/// </summary>
public sealed partial class SchemeMgr : Singleton<SchemeMgr>
{
    private readonly HeroInfoMgr aHeroInfoMgr = new();
    private readonly BuildingInfoMgr aBuildingInfoMgr = new();
    private readonly SkillInfoMgr aSkillInfoMgr = new();
    private readonly SummonerInfoMgr aSummonerMgr = new();
    private readonly BevListMgr abevListMgr = new();
    private readonly AnimModuleResMgr aAnimModuleResMgr = new();
    private readonly MapInfoMgr aMapInfoMgr = new();
    private readonly DungeonInfoMgr aDungeonInfoMgr = new();
    private readonly BattleEventMgr aBattleEventMgr = new();
    private readonly PlayInfoMgr aPlayInfoMgr = new();
    private readonly MagicInfoMgr aMagicInfoMgr = new();
    private readonly BuffInfoMgr aBuffInfoMgr = new();
    private readonly GuildBuidingInfoMgr aGuildBuidingInfoMgr = new();
    private readonly NPCInfoMgr aNpcInfoMgr = new();
    private readonly ItemInfoMgr aItemInfoMgr = new();
    private readonly LordMonsterInfoMgr aLordMonsterInfoMgr = new();
    private readonly MapEventInfoMgr aMapEventInfoMgr = new();

    private GuildInfoMgr? aGuildInfoMgr;
    private GuildSkillMgr? aGuildSkillMgr;
    private GuildBossInfoMgr? aGuildBossInfoMgr;
    private HeroExpInfoMgr? aHeroExpInfoMgr;
    private ExpStageInfoMgr? aExpStageInfoMgr;
    private QuestInfoMgr? aQuestInfoMgr;
    private ChatInfoMgr? aChatInfoMgr;
    private DialogueInfoMgr? aDialogueInfoMgr;
    private RankEffectInfoMgr? aRankEffectInfoMgr;
    private ArenaInfoMgr? aArenaInfoMgr;
    private DungeonSceneInfoMgr? aDungeonSceneInfoMgr;
    private RaceGiftInfoMgr? aRaceGiftInfoMgr;
    private DropInfoMgr? aDropInfoMgr;
    private MapAreaInfoMgr? aMapAreaInfoMgr;
    private MiniMapInfoMgr? aMiniMapInfoMgr;
    private MallInfoMgr? aMallInfoMgr;
    private AccountInfoMgr? aAccountInfoMgr;
    private BreakLvInfoMgr? aBreakLvInfoMgr;
    private MapSiegeRewardInfoMgr? aMapSiegeRewardInfoMgr;
    private ShopInfoMgr? aShopInfoMgr;
    private AchievementInfoMgr? aAchievementInfoMgr;
    private MapSiegeRankInfoMgr? aMapSiegeRankInfoMgr;
    private TipInfoMgr? aTipInfoMgr;
    private WindowsHelpInfoMgr? aWindowsHelpInfoMgr;
    private LineManagementInfoMgr? aLineManagementInfoMgr;
    private HeroResonateInfoMgr? aHeroResonateInfoMgr;
    private ActivityInfoMgr? aActivityInfoMgr;
    private ProfileInfoMgr? aProfileInfoMgr;
    private OrderQuestInfoMgr? aOrderQuestInfoMgr;
    private AccumulateSignAwardInfoMgr? aAccumulateSignAwardInfoMgr;
    private HeroMapMgr? aHeroMapMgr;
    private BattlePassInfoMgr? aBattlePassInfoMgr;
    private TreasureMapInfoMgr? aTreasureMapInfoMgr;
    private FeatsInfoMgr? aFeatsInfoMgr;
    private HomeLandDefenseInfoMgr? _aHomeLandDefenseInfoMgr;
    private HeroRuneInfoMgr? _HeroRuneInfoMgr;
    private SkinSysInfoMgr? aSkinSysInfoMgr;
    private GuildWishInfoMgr? aGuildWishInfoMgr;
    private LordLvGiftInfoMgr? aLordLvGiftInfoMgr;
    private PushInfoMgr? aPushInfoMgr;
    private BossRuchInfoMgr? aBossRuchInfoMgr;
    private GuildHuntInfoMgr? aGuildHuntInfoMgr;
    private Activity_HeroRewardInfoMgr? aActivity_HeroRewardInfoMgr;
    private BuildingRankInfoMgr? _aBuildingRankInfoMgr;
    private TrainingCampInfoMgr? _TrainingCampInfoMgr;
    private GiftInfoMgr? _aGiftInfoMgr;
    private AdInfoMgr? _adInfoMgr;

    private SchemeMgr()
    {
    }

    public HeroInfoMgr GetHeroInfoMgr() => aHeroInfoMgr;

    public BuildingInfoMgr GetBuildingInfoMgr() => aBuildingInfoMgr;

    public SkillInfoMgr GetSkillInfoMgr() => aSkillInfoMgr;

    /// <summary>Returns the table of the units that skills can summon.</summary>
    public SummonerInfoMgr GetSummonnerInfoMgr() => aSummonerMgr;

    /// <summary>Returns the table of the behaviours, which show skills, buffs and deaths in a battle.</summary>
    public BevListMgr GetBevListMgr() => abevListMgr;

    /// <summary>Returns the table of the animations of entities, and of the effects of skills and buffs.</summary>
    public AnimModuleResMgr GetAnimModuleResMgr() => aAnimModuleResMgr;

    /// <summary>Returns the table of ready-made islands for battles. Team dungeons have another table.</summary>
    public DungeonInfoMgr GetDungeonInfoMgr() => aDungeonInfoMgr;

    /// <summary>Returns the table of the scripted events in battles.</summary>
    public BattleEventMgr GetBattleEventMgr() => aBattleEventMgr;

    /// <summary>Returns the table of players' spells for battles. The battle rules have no spells yet.</summary>
    public MagicInfoMgr GetMagicInfoMgr() => aMagicInfoMgr;

    public BuffInfoMgr GetBuffInfoMgr() => aBuffInfoMgr;

    public GuildInfoMgr GetGuildInfoMgr() => aGuildInfoMgr ??= new GuildInfoMgr();

    /// <summary>Returns the table of the guild's technologies.</summary>
    public GuildSkillMgr GetGuildSkillMgr() => aGuildSkillMgr ??= new GuildSkillMgr();

    public GuildBuidingInfoMgr GetGuildBuidingInfoMgr() => aGuildBuidingInfoMgr;

    public GuildBossInfoMgr GetGuildBossInfoMgr() => aGuildBossInfoMgr ??= new GuildBossInfoMgr();

    public NPCInfoMgr GetNpcInfoMgr() => aNpcInfoMgr;

    public ItemInfoMgr GetItemInfoMgr() => aItemInfoMgr;

    /// <summary>Returns the table of the lords, which are strong monsters on the world map.</summary>
    public LordMonsterInfoMgr GetLordMonsterInfoMgr() => aLordMonsterInfoMgr;

    public HeroExpInfoMgr GetHeroExpInfoMgr() => aHeroExpInfoMgr ??= new HeroExpInfoMgr();

    /// <summary>Returns the table of the expedition's stages.</summary>
    public ExpStageInfoMgr GetExpStageInfoMgr() => aExpStageInfoMgr ??= new ExpStageInfoMgr();

    public QuestInfoMgr GetQuestInfoMgr() => aQuestInfoMgr ??= new QuestInfoMgr();

    public ChatInfoMgr GetChatInfoMgr() => aChatInfoMgr ??= new ChatInfoMgr();

    public DialogueInfoMgr GetDialogueInfoMgr() => aDialogueInfoMgr ??= new DialogueInfoMgr();

    /// <summary>Returns the table of the improved skills that heroes get with their stars.</summary>
    public RankEffectInfoMgr GetRankEffectInfoMgr() => aRankEffectInfoMgr ??= new RankEffectInfoMgr();

    public ArenaInfoMgr GetArenaInfoMgr() => aArenaInfoMgr ??= new ArenaInfoMgr();

    /// <summary>Returns the table of the maps of team dungeons.</summary>
    public DungeonSceneInfoMgr GetDungeonSceneInfoMgr() => aDungeonSceneInfoMgr ??= new DungeonSceneInfoMgr();

    /// <summary>Returns the table of the card draws, which bring random heroes and items.</summary>
    public RaceGiftInfoMgr GetRaceGiftInfoMgr() => aRaceGiftInfoMgr ??= new RaceGiftInfoMgr();

    /// <summary>Returns the tables of random rewards.</summary>
    public DropInfoMgr GetDropInfoMgr() => aDropInfoMgr ??= new DropInfoMgr();

    public MapAreaInfoMgr GetMapAreaInfoMgr() => aMapAreaInfoMgr ??= new MapAreaInfoMgr();

    public MiniMapInfoMgr GetMiniMapInfoMgr() => aMiniMapInfoMgr ??= new MiniMapInfoMgr();

    /// <summary>Returns the table of everything that is sold for money, and of the resources that are sold for gems.</summary>
    public MallInfoMgr GetMallInfoMgr() => aMallInfoMgr ??= new MallInfoMgr();

    /// <summary>Returns the table of the player's levels, and of what they unlock.</summary>
    public AccountInfoMgr GetAccountInfoMgr() => aAccountInfoMgr ??= new AccountInfoMgr();

    /// <summary>Returns the table of the breakthroughs, which heroes need to rise above certain levels.</summary>
    public BreakLvInfoMgr GetBreakLvInfoMgr() => aBreakLvInfoMgr ??= new BreakLvInfoMgr();

    /// <summary>Returns the tables of the rewards for scores and kills in a monster siege.</summary>
    public MapSiegeRewardInfoMgr GetMapSiegeRewardInfoMgr() => aMapSiegeRewardInfoMgr ??= new MapSiegeRewardInfoMgr();

    /// <summary>Returns the table of the player levels at which the slots of the shops open.</summary>
    public ShopInfoMgr GetShopInfoMgr() => aShopInfoMgr ??= new ShopInfoMgr();

    public AchievementInfoMgr GetAchievementInfoMgr() => aAchievementInfoMgr ??= new AchievementInfoMgr();

    /// <summary>Returns the table of the rewards for ranks in a monster siege.</summary>
    public MapSiegeRankInfoMgr GetMapSiegeRankInfoMgr() => aMapSiegeRankInfoMgr ??= new MapSiegeRankInfoMgr();

    /// <summary>Returns the table of the events on maps, such as a conversation with an NPC.</summary>
    public MapEventInfoMgr GetMapEventInfoMgr() => aMapEventInfoMgr;

    /// <summary>Returns the table of the tips on the loading screen.</summary>
    public TipInfoMgr GetTipInfoMgr() => aTipInfoMgr ??= new TipInfoMgr();

    /// <summary>Returns the table of the help pages for features.</summary>
    public WindowsHelpInfoMgr GetWindowsHelpInfoMgr() => aWindowsHelpInfoMgr ??= new WindowsHelpInfoMgr();

    /// <summary>Returns the table of the servers.</summary>
    public LineManagementInfoMgr GetLineManagementInfoMgr() => aLineManagementInfoMgr ??= new LineManagementInfoMgr();

    /// <summary>Returns the table of the resonance crystal, in which heroes get the level of stronger ones.</summary>
    public HeroResonateInfoMgr GetHeroResonateInfoMgr() => aHeroResonateInfoMgr ??= new HeroResonateInfoMgr();

    /// <summary>Returns the table of events, gifts in the mall, special offers, and weekly and monthly cards.</summary>
    public ActivityInfoMgr GetActivityInfoMgr() => aActivityInfoMgr ??= new ActivityInfoMgr();

    /// <summary>Returns the table of the portraits that players can choose.</summary>
    public ProfileInfoMgr GetProfileInfoMgr() => aProfileInfoMgr ??= new ProfileInfoMgr();

    /// <summary>Returns the tables of the kingdom orders and of the player's prestige.</summary>
    public OrderQuestInfoMgr GetOrderQuestInfoMgr() => aOrderQuestInfoMgr ??= new OrderQuestInfoMgr();

    /// <summary>Returns the table of the rewards for checking in on a number of days.</summary>
    public AccumulateSignAwardInfoMgr GetAccumulateSignAwardInfoMgr() => aAccumulateSignAwardInfoMgr ??= new AccumulateSignAwardInfoMgr();

    /// <summary>Returns the tables of the hero handbook.</summary>
    public HeroMapMgr GetHeroMapMgr() => aHeroMapMgr ??= new HeroMapMgr();

    public BattlePassInfoMgr GetBattlePassInfoMgr() => aBattlePassInfoMgr ??= new BattlePassInfoMgr();

    public TreasureMapInfoMgr GetTreasureMapInfoMgr() => aTreasureMapInfoMgr ??= new TreasureMapInfoMgr();

    /// <summary>Returns the table of the feats: ranks that the player reaches, with daily rewards.</summary>
    public FeatsInfoMgr GetFeatsInfoMgr() => aFeatsInfoMgr ??= new FeatsInfoMgr();

    public HomeLandDefenseInfoMgr GetHomeLandDefenseInfoMgr() => _aHomeLandDefenseInfoMgr ??= new HomeLandDefenseInfoMgr();

    public HeroRuneInfoMgr GetHeroRuneInfoMgr() => _HeroRuneInfoMgr ??= new HeroRuneInfoMgr();

    /// <summary>Returns the table of the looks for the player's island.</summary>
    public SkinSysInfoMgr GetSkinSysInfoMgr() => aSkinSysInfoMgr ??= new SkinSysInfoMgr();

    /// <summary>Returns the table of what members can wish for from their guild.</summary>
    public GuildWishInfoMgr GetGuildWishInfoMgr() => aGuildWishInfoMgr ??= new GuildWishInfoMgr();

    /// <summary>Returns the table of the gifts for the player's levels.</summary>
    public LordLvGiftInfoMgr GetLordLvGiftInfoMgr() => aLordLvGiftInfoMgr ??= new LordLvGiftInfoMgr();

    /// <summary>Returns the table of the notifications that a player can turn off.</summary>
    public PushInfoMgr GetPushInfoMgr() => aPushInfoMgr ??= new PushInfoMgr();

    /// <summary>Returns the table of the bosses in the Boss Rush.</summary>
    public BossRuchInfoMgr GetBossRuchInfoMgr() => aBossRuchInfoMgr ??= new BossRuchInfoMgr();

    public GuildHuntInfoMgr GetGuildHuntInfoMgr() => aGuildHuntInfoMgr ??= new GuildHuntInfoMgr();

    /// <summary>Returns the table of the gifts that players get when certain heroes have enough stars.</summary>
    public Activity_HeroRewardInfoMgr GetActivity_HeroRewardInfoMgr() => aActivity_HeroRewardInfoMgr ??= new Activity_HeroRewardInfoMgr();

    /// <summary>Returns the table of the stars of buildings.</summary>
    public BuildingRankInfoMgr GetBuildingRankInfoMgr() => _aBuildingRankInfoMgr ??= new BuildingRankInfoMgr();

    public TrainingCampInfoMgr GetTrainingCampInfoMgr() => _TrainingCampInfoMgr ??= new TrainingCampInfoMgr();

    /// <summary>Returns the table of the contents of reward boxes.</summary>
    public GiftInfoMgr GetGiftInfoMgr() => _aGiftInfoMgr ??= new GiftInfoMgr();

    public AdInfoMgr GetAdInfoMgr() => _adInfoMgr ??= new AdInfoMgr();
}

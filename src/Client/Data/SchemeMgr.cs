using GameUtils;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>
/// Access to the design tables, with a manager for each group of tables. The managers of the start-up tables always exist and
/// get their tables while the game loads. All others read their tables at first use.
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

    public SummonerInfoMgr GetSummonnerInfoMgr() => aSummonerMgr;

    public BevListMgr GetBevListMgr() => abevListMgr;

    public AnimModuleResMgr GetAnimModuleResMgr() => aAnimModuleResMgr;

    public DungeonInfoMgr GetDungeonInfoMgr() => aDungeonInfoMgr;

    public BattleEventMgr GetBattleEventMgr() => aBattleEventMgr;

    public MagicInfoMgr GetMagicInfoMgr() => aMagicInfoMgr;

    public BuffInfoMgr GetBuffInfoMgr() => aBuffInfoMgr;

    public GuildInfoMgr GetGuildInfoMgr() => aGuildInfoMgr ??= new GuildInfoMgr();

    public GuildSkillMgr GetGuildSkillMgr() => aGuildSkillMgr ??= new GuildSkillMgr();

    public GuildBuidingInfoMgr GetGuildBuidingInfoMgr() => aGuildBuidingInfoMgr;

    public GuildBossInfoMgr GetGuildBossInfoMgr() => aGuildBossInfoMgr ??= new GuildBossInfoMgr();

    public NPCInfoMgr GetNpcInfoMgr() => aNpcInfoMgr;

    public ItemInfoMgr GetItemInfoMgr() => aItemInfoMgr;

    public LordMonsterInfoMgr GetLordMonsterInfoMgr() => aLordMonsterInfoMgr;

    public HeroExpInfoMgr GetHeroExpInfoMgr() => aHeroExpInfoMgr ??= new HeroExpInfoMgr();

    public ExpStageInfoMgr GetExpStageInfoMgr() => aExpStageInfoMgr ??= new ExpStageInfoMgr();

    public QuestInfoMgr GetQuestInfoMgr() => aQuestInfoMgr ??= new QuestInfoMgr();

    public ChatInfoMgr GetChatInfoMgr() => aChatInfoMgr ??= new ChatInfoMgr();

    public DialogueInfoMgr GetDialogueInfoMgr() => aDialogueInfoMgr ??= new DialogueInfoMgr();

    public RankEffectInfoMgr GetRankEffectInfoMgr() => aRankEffectInfoMgr ??= new RankEffectInfoMgr();

    public ArenaInfoMgr GetArenaInfoMgr() => aArenaInfoMgr ??= new ArenaInfoMgr();

    public DungeonSceneInfoMgr GetDungeonSceneInfoMgr() => aDungeonSceneInfoMgr ??= new DungeonSceneInfoMgr();

    public RaceGiftInfoMgr GetRaceGiftInfoMgr() => aRaceGiftInfoMgr ??= new RaceGiftInfoMgr();

    public DropInfoMgr GetDropInfoMgr() => aDropInfoMgr ??= new DropInfoMgr();

    public MapAreaInfoMgr GetMapAreaInfoMgr() => aMapAreaInfoMgr ??= new MapAreaInfoMgr();

    public MiniMapInfoMgr GetMiniMapInfoMgr() => aMiniMapInfoMgr ??= new MiniMapInfoMgr();

    public MallInfoMgr GetMallInfoMgr() => aMallInfoMgr ??= new MallInfoMgr();

    public AccountInfoMgr GetAccountInfoMgr() => aAccountInfoMgr ??= new AccountInfoMgr();

    public BreakLvInfoMgr GetBreakLvInfoMgr() => aBreakLvInfoMgr ??= new BreakLvInfoMgr();

    public MapSiegeRewardInfoMgr GetMapSiegeRewardInfoMgr() => aMapSiegeRewardInfoMgr ??= new MapSiegeRewardInfoMgr();

    public ShopInfoMgr GetShopInfoMgr() => aShopInfoMgr ??= new ShopInfoMgr();

    public AchievementInfoMgr GetAchievementInfoMgr() => aAchievementInfoMgr ??= new AchievementInfoMgr();

    public MapSiegeRankInfoMgr GetMapSiegeRankInfoMgr() => aMapSiegeRankInfoMgr ??= new MapSiegeRankInfoMgr();

    public MapEventInfoMgr GetMapEventInfoMgr() => aMapEventInfoMgr;

    public TipInfoMgr GetTipInfoMgr() => aTipInfoMgr ??= new TipInfoMgr();

    public WindowsHelpInfoMgr GetWindowsHelpInfoMgr() => aWindowsHelpInfoMgr ??= new WindowsHelpInfoMgr();

    public LineManagementInfoMgr GetLineManagementInfoMgr() => aLineManagementInfoMgr ??= new LineManagementInfoMgr();

    public HeroResonateInfoMgr GetHeroResonateInfoMgr() => aHeroResonateInfoMgr ??= new HeroResonateInfoMgr();

    public ActivityInfoMgr GetActivityInfoMgr() => aActivityInfoMgr ??= new ActivityInfoMgr();

    public ProfileInfoMgr GetProfileInfoMgr() => aProfileInfoMgr ??= new ProfileInfoMgr();

    public OrderQuestInfoMgr GetOrderQuestInfoMgr() => aOrderQuestInfoMgr ??= new OrderQuestInfoMgr();

    public AccumulateSignAwardInfoMgr GetAccumulateSignAwardInfoMgr() => aAccumulateSignAwardInfoMgr ??= new AccumulateSignAwardInfoMgr();

    public HeroMapMgr GetHeroMapMgr() => aHeroMapMgr ??= new HeroMapMgr();

    public BattlePassInfoMgr GetBattlePassInfoMgr() => aBattlePassInfoMgr ??= new BattlePassInfoMgr();

    public TreasureMapInfoMgr GetTreasureMapInfoMgr() => aTreasureMapInfoMgr ??= new TreasureMapInfoMgr();

    public FeatsInfoMgr GetFeatsInfoMgr() => aFeatsInfoMgr ??= new FeatsInfoMgr();

    public HomeLandDefenseInfoMgr GetHomeLandDefenseInfoMgr() => _aHomeLandDefenseInfoMgr ??= new HomeLandDefenseInfoMgr();

    public HeroRuneInfoMgr GetHeroRuneInfoMgr() => _HeroRuneInfoMgr ??= new HeroRuneInfoMgr();

    public SkinSysInfoMgr GetSkinSysInfoMgr() => aSkinSysInfoMgr ??= new SkinSysInfoMgr();

    public GuildWishInfoMgr GetGuildWishInfoMgr() => aGuildWishInfoMgr ??= new GuildWishInfoMgr();

    public LordLvGiftInfoMgr GetLordLvGiftInfoMgr() => aLordLvGiftInfoMgr ??= new LordLvGiftInfoMgr();

    public PushInfoMgr GetPushInfoMgr() => aPushInfoMgr ??= new PushInfoMgr();

    public BossRuchInfoMgr GetBossRuchInfoMgr() => aBossRuchInfoMgr ??= new BossRuchInfoMgr();

    public GuildHuntInfoMgr GetGuildHuntInfoMgr() => aGuildHuntInfoMgr ??= new GuildHuntInfoMgr();

    public Activity_HeroRewardInfoMgr GetActivity_HeroRewardInfoMgr() => aActivity_HeroRewardInfoMgr ??= new Activity_HeroRewardInfoMgr();

    public BuildingRankInfoMgr GetBuildingRankInfoMgr() => _aBuildingRankInfoMgr ??= new BuildingRankInfoMgr();

    public TrainingCampInfoMgr GetTrainingCampInfoMgr() => _TrainingCampInfoMgr ??= new TrainingCampInfoMgr();

    public GiftInfoMgr GetGiftInfoMgr() => _aGiftInfoMgr ??= new GiftInfoMgr();

    public AdInfoMgr GetAdInfoMgr() => _adInfoMgr ??= new AdInfoMgr();
}

using Google.Protobuf;
using GuildQuestMsg;
using MapMsg;
using Vantor.Battle;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>The waters of the guild's boss, where members gather around it and fight it one after the other.</summary>
internal sealed class GuildBossArea : RoomArea
{
    private const ulong _bossId = 1_300_000;

    private readonly Lazy<(int X, int Y)> _middle;

    public GuildBossArea(Session session, GameServer server)
        : base(session, server, EM_MAP_TYPE.EMapTypeGuildBoss, "GuildBossMapObstacles")
    {
        _middle = new Lazy<(int X, int Y)>(() => WorldMapFile.Read(new BinaryReader(new MemoryStream(server.Tables.ReadMap(GlobalInfo.GuildScene)))).allRegions[1][0]);
        On<MSG_REQUEST_GBOSS_OPERATE>(request =>
        {
            var result = request.Type switch
            {
                _ when Guild == null => GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild,
                BOSS_OPERATE_TYPE.BoEnterScene => Come(Guild),
                BOSS_OPERATE_TYPE.BoEnter => Fight(request.MonsterId),
                _ => GuildQuestRetCode.Msg_Error_GuildQuest_Unavailable,
            };
            if (result != GuildQuestRetCode.Msg_Error_GuildQuest_None)
            {
                Send(new MSG_RESP_GBOSS_OPERATE { RetCode = (int)result, Type = request.Type });
            }
        });
        On<MSG_REQUEST_MAP_GUILD_BOSS_EXIT>(_ => Close());
    }

    protected override (int X, int Y) Middle => _middle.Value;

    protected override IMessage Farewell => new MSG_RESP_MAP_GUILD_BOSS_EXIT();

    protected override IEnumerable<ulong> Guests => base.Guests.Where(user => Guild?.Ranks.ContainsKey(user) == true);

    private Guild? Guild => Server.Guilds.Of(Id);

    /// <summary>The strongest that the guild's level allows.</summary>
    private GuildQuestRetCode Come(Guild guild)
    {
        var boss = Tables.Get<GuildBossInfoList>()._List.Values.LastOrDefault(boss => boss.Lv <= guild.Info.Level);
        if (boss == null || Tables.Get<LordMonsterInfoList>()._List.Values.FirstOrDefault(lord => lord.BossId == boss.BossId) is not { } lord)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_ConfigError;
        }
        Monsters.Clear();
        Monsters.Add(new Lord(_bossId, lord, new ST_MAP_POINT { X = Middle.X, Y = Middle.Y }));
        Open(boss.BossTime, new MSG_RESP_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnterScene });
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }

    private GuildQuestRetCode Fight(ulong id)
    {
        if (Monsters.Find(monster => monster.Id == id) is not { } boss)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidId;
        }
        Send(new MSG_RESP_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnter });
        Fight(E_CombatType.GuildMonster, boss, static _ => { });
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }
}

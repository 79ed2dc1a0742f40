using MapMsg;
using Vantor.Data.Materials;
using Vantor.Sys.WorldMap;
using Vantor.UI.Account;

namespace Vantor.UI.MonsterSiege;

/// <summary>The player's progress in a monster siege, and the time left. In a siege, monsters attack NPCs on the world map.</summary>
public sealed class MonsterSiegeBoard : SkinPart
{
    /// <summary>Ids of the monsters in the picture.</summary>
    private static readonly int[] _monsters = [2501, 2502, 2504, 2505, 2506];

    private readonly List<MonsterSiegeKillRewardItem> _killRewardItems = [];
    private Label _textPhase = null!;
    private TimeTextCtrl? _timeCtrl;

    /// <summary>Duration of each phase in seconds; null until first needed.</summary>
    private int[]? _phaseTimes;

    /// <summary>The displayed progress: the object in <see cref="MainMapSys.siegeUIData"/>, not a copy.</summary>
    private MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? _data;

    private static MainMapSys Sys => MainMapSys.GetInstance();

    /// <summary>Requests the state of the siege. A loading sign is shown until the answer arrives.</summary>
    public void Refresh()
    {
        Controls.Get("Loading").SetActive(true);
        Sys.RequestMonsterSiegeInActiveUI();
    }

    protected override void Created()
    {
        this.Hear<MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI>(SysMessageTypes.SMT_MonsterSiege_GetUIInfo, On_SMT_MonsterSiege_GetUIInfo);
        this.Hear(SysMessageTypes.SMT_MonsterSiege_Opened, On_SMT_MonsterSiege_Opened);
        this.HearResult(SysMessageTypes.SMT_MonsterSiege_PhaseChange, On_SMT_MonsterSiege_PhaseChange);
        this.Hear<MSG_PUSH_MONSTER_SIEGE_END>(SysMessageTypes.SMT_MonsterSiege_Ended, On_SMT_MonsterSiege_Ended);
        this.Hear(SysMessageTypes.SMT_MonsterSiege_GetReward, On_SMT_MonsterSiege_GetReward);
        foreach (var monster in _monsters)
        {
            Controls.Get<Image>($"Image_{monster}").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(monster);
        }
        _textPhase = Controls.Get<Label>("Text_Phase");
        _textPhase.Owner.SetActive(false);
        Controls.Get<Image>("Loading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();
        Controls.OnClick("Btn_Help", OnBtnHelpClick);
        Controls.OnClick("Btn_MiniRank", OnBtnMiniRankClick);
        Controls.ShowWhile("Dot_MiniRank", static () => Sys.hasScoreReward);
        var boxes = Controls.Get("Rewards").Transform;
        for (var i = 0; i < boxes.ChildCount; i++)
        {
            _killRewardItems.Add(boxes.Child(i).Owner.AddComponent<MonsterSiegeKillRewardItem>());
        }
        RefreshRewardFlag(claimedBoxes: 0);
    }

    private void Init(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? data)
    {
        _data = data;
        ShowPhaseLeftTime(data != null && Sys.siegeState == SiegeState.Opened ? data.CurPhase : 0);
        ShowCount("Text_MonsterNum", data?.SiegeCommonRewardCnt, GlobalMonsterSiegeInfo.MobRewardNum);
        ShowCount("Text_BossNum", data?.SiegeBossRewardCnt, GlobalMonsterSiegeInfo.BossRewardNum);
        ShowCount("Text_LordNum", data?.SiegeLordRewardCnt, GlobalMonsterSiegeInfo.LordRewardNum);
        RefreshRewardFlag(data?.SiegeScoreGlobalRewardFlag ?? 0);
        Controls.Get("Loading").SetActive(false);
        // For developers, not a problem: the flags of the claimed boxes, and whether the player has fought in this siege.
        Log.Warning($" monsterSiege init flag :{data?.SiegeScoreGlobalRewardFlag ?? 0}, isAttack :{Sys.isAttackSiege} ");
    }

    private void ShowCount(string control, int? count, int maximum) => Controls.Get<Label>(control).Text = $"<color=#a4ff22>{count ?? 0}</color>/{maximum}";

    /// <summary>Shows the time that is left in a phase of the siege, or nothing if there is no siege.</summary>
    /// <param name="phase">The phase, from 1; 0 for none.</param>
    private void ShowPhaseLeftTime(int phase)
    {
        const int siegeBeginsText = 330056; // the texts for the phases follow this one
        _textPhase.Owner.SetActive(phase > 0);
        if (phase < 1)
        {
            return;
        }
        // the phases are written as "number,seconds", with semicolons between them
        _phaseTimes ??= [.. GlobalMonsterSiegeInfo.PhaseValue.Split(';').Select(static entry => entry.Split(',') is [_, var seconds] ? int.Parse(seconds) : 0)];
        var seconds = SysMgr.GetInstance().SecondsUntil(Sys.curSiegeOpenTime + _phaseTimes.Take(phase).Sum());
        ShowTime($"{Text(siegeBeginsText + phase)}  <color=#a4ff22>{{0}}</color>", seconds);
    }

    private void ShowTime(string format, long seconds)
    {
        if (_timeCtrl == null)
        {
            _timeCtrl = _textPhase.Owner.AddComponent<TimeTextCtrl>();
        }
        _timeCtrl.ShowTime(seconds, styleTxt: format);
    }

    /// <param name="claimedBoxes">Bit n stands for the box with index n.</param>
    private void RefreshRewardFlag(int claimedBoxes)
    {
        for (var i = 0; i < _killRewardItems.Count; i++)
        {
            _killRewardItems[i].InitReward(i, MainMapSys.IsClaimed(claimedBoxes, i), MainMapSys.GetKills(_data, i));
        }
    }

    private static void OnBtnHelpClick() => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.MonsterSiege);

    private static void OnBtnMiniRankClick() => UIMgr.instance.OpenPanel<MonsterSiegeRankPanel>();

    /// <summary>Shows the state of the siege that the server has sent.</summary>
    private void On_SMT_MonsterSiege_GetUIInfo(int result, MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? data)
    {
        if (result == 0)
        {
            Init(data);
        }
    }

    private void On_SMT_MonsterSiege_Opened() => ShowPhaseLeftTime(phase: 1);

    private void On_SMT_MonsterSiege_PhaseChange(int phase) => ShowPhaseLeftTime(phase);

    private void On_SMT_MonsterSiege_Ended(MSG_PUSH_MONSTER_SIEGE_END message) => ShowPhaseLeftTime(phase: 0);

    /// <summary>Shows a claimed reward for kills. Despite the name of the server's answer, this isn't a reward for a score.</summary>
    private void On_SMT_MonsterSiege_GetReward(int claimedBoxes, object? data)
    {
        if (data is not MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD reply)
        {
            return;
        }
        if (SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().GetKillRewardInfo(reply.Type) is { Rewards.Count: > 0 } row)
        {
            RewardInfo.ShowGained(MonsterSiegeKillRewardItem.ToQuestRewards(row.Rewards));
        }
        _data?.SiegeScoreGlobalRewardFlag = claimedBoxes;
        RefreshRewardFlag(claimedBoxes);
    }
}

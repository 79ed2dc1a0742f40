using QuestMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.World;

/// <summary>The tip for a flag on the mini-map: who or what is there, what the player can gain, and a button to send the player's island there.</summary>
public sealed class MiniMapTips : SkinPart
{
    /// <summary>Index of the opening animation in the skin.</summary>
    private const int _openAnimation = 33;

    /// <summary>Largest distance of the tip above or below the centre. Farther away, a part of the tip would be hidden.</summary>
    private const float _maxY = 100;

    private const int _readyText = 90;

    private readonly List<GoodsItem> _items = [];
    private MiniMapNode_NPC? _node;

    /// <summary>Called when the player sends the island to the flag.</summary>
    private Action? _onTransferClick;
    private TimeTextCtrl _timeCtrl = null!;

    /// <summary>Whether the player's island sails to the flag. Otherwise, it jumps there.</summary>
    private bool IsReachedBySailing => _node!.type is MiniMapNodeType.Treasure or MiniMapNodeType.TreasureMonster or MiniMapNodeType.LordMonster;

    /// <summary>Opens the tip on the side of the flag that has more room.</summary>
    public void Show(Vector2 flagPosition)
    {
        Owner.SetActive(true);
        var transform = (RectTransform)Transform;
        transform.Pivot = new Vector2(flagPosition.X > 0 ? 1.15f : -0.15f, 0.5f); // leaves a gap beside the flag
        transform.AnchoredPosition = new Vector2(flagPosition.X, Math.Clamp(flagPosition.Y, -_maxY, _maxY));
        ((RectTransform)Controls.Get("Content").Transform).AnchoredPosition = default;
        GetComponent<UIAnimationCtrl>()!.Play(_openAnimation);
    }

    /// <param name="onTransferClick">Called when the player sends the island to the flag.</param>
    public void Init(MiniMapNode_NPC node, Action onTransferClick)
    {
        const int jumpText = 6985; // says "Go", like SharedTexts.Go for sailing, but translations can differ
        _node = node;
        _onTransferClick = onTransferClick;
        var npc = node.npcInfo;
        var description = node.type == MiniMapNodeType.TreasureMonster ? SharedTexts.GuardedTreasure : npc.TextId;
        SetText("Text_Title", Text(npc.NameId));
        SetText("Text_Desc", description == 0 ? "" : Text(description));
        Controls.Get("Scroll_Desc").SetActive(description != 0);
        ShowRewards(node);
        var isNpc = node.type is MiniMapNodeType.Normal or MiniMapNodeType.SiegeNpc or MiniMapNodeType.TreasureNpc;
        var isClosed = isNpc && !node.isOpen; // the NPC leads to a feature that the player hasn't unlocked
        SetText("Text_Notice", isClosed ? PlayerSys.GetInstance().DescribeMissing((FunctionOpenType)npc.Function) : "");
        Controls.Get("Closed").SetActive(isClosed);
        Controls.Get("Btn_Go").GetComponentInChildren<Label>()!.Text = Text(IsReachedBySailing ? SharedTexts.Go : jumpText);
        SetFunctionStateText(node.type == MiniMapNodeType.Normal ? (FunctionOpenType)npc.Function : default);
    }

    public void Hide()
    {
        if (Owner.ActiveSelf)
        {
            _timeCtrl.Stop();
            Owner.SetActive(false);
        }
    }

    /// <summary>Shows the player's progress in raids, the showdown or the expedition. Shows nothing for other features.</summary>
    public void SetFunctionStateText(FunctionOpenType feature)
    {
        _timeCtrl.Stop();
        SetText("Text_State", feature switch
        {
            Feature.SkyArena => DescribeRaids(), // the NPC for the Sky Arena leads to the raids
            Feature.Showdown => DescribeShowdown(),
            _ => "",
        });
        if (feature == Feature.Expedition)
        {
            ShowExpedition();
        }
    }

    /// <summary>Returns how many raids the player has won today, and how many victories are needed for the next reward.</summary>
    private static string DescribeRaids()
    {
        const int raidsTodayText = 84;
        var quests = QuestSys.GetInstance().GetDailyPlunderQuest().OrderBy(static quest => quest.Id).ToArray();
        if (quests.Length == 0)
        {
            return "";
        }
        // Each quest counts victories up to its own target. The last one has the highest target.
        return $"{Text(raidsTodayText)}{Colon}{quests[^1].Value}/{TargetOf(FindNextQuest(quests))}";
    }

    /// <summary>Returns the first quest whose reward the player hasn't claimed yet. Once the last quest's reward is claimed, returns the last quest.</summary>
    private static QUEST_INFO FindNextQuest(QUEST_INFO[] quests)
    {
        const int firstStep = 1;
        if (IsClaimed(quests[^1]))
        {
            return quests[^1];
        }
        // These quests have only one step. A server may still report a higher one.
        return quests.FirstOrDefault(static quest => quest.Step == firstStep) ?? FindClaimableOrFirstQuest(quests);
    }

    /// <summary>Returns the last quest whose reward can be claimed, or else the first quest.</summary>
    private static QUEST_INFO FindClaimableOrFirstQuest(QUEST_INFO[] quests) =>
        quests.LastOrDefault(static quest => !IsClaimed(quest) && quest.Value == TargetOf(quest)) ?? quests[0];

    /// <summary>Whether the player has claimed the quest's reward. The server then sets the step to 0.</summary>
    private static bool IsClaimed(QUEST_INFO quest) => quest.Step == 0;

    /// <summary>Returns the number of victories that a quest requires.</summary>
    private static int TargetOf(QUEST_INFO quest) =>
        SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!.StepInfoList[0].GetTargetValue();

    /// <summary>Returns how many showdowns the player can still fight, and whether the reward box is ready.</summary>
    private static string DescribeShowdown()
    {
        const int dailyBoxText = 506012;
        const int notYetText = 93;
        var arena = ArenaSys.GetInstance();
        var fights = $"{Text(SharedTexts.FightsLeft)}{Colon}{arena.GetFightCount()}/{SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.MaxNum}";
        var box = $"{Text(dailyBoxText)}{Colon}{Text(arena.RewardBoxState == ArenaSys.BoxIsFull ? _readyText : notYetText)}";
        return $"{fights}\n{box}";
    }

    /// <summary>Shows how long the expedition's heroes have been collecting, and whether the quick reward is available.</summary>
    private void ShowExpedition()
    {
        const int firstStage = 100101;
        const int collectingText = 300132;
        const int fullText = 83;
        const int quickRewardText = 91;
        var expedition = KingExpeditionSys.GetInstance();
        if (expedition.GetCurStage() < firstStage) // the heroes only collect after the first victory
        {
            return;
        }
        var collected = expedition.GetCollectedSeconds();
        var maxSeconds = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        var quickState = Text(expedition.GetKingExpeditionData()!.DailyFreeNum < 1 ? SharedTexts.Claimed : _readyText);
        var format = $"{Text(collectingText)}{{0}}{(collected < maxSeconds ? "" : Text(fullText))}\n{Text(quickRewardText)}{Colon}{quickState}";
        Controls.Get("Text_State").SetActive(true);
        _timeCtrl.ShowTime(collected, CountDown: false, format, isLimit: true, maxSeconds);
        // When the time reaches its maximum, the text is written again, now with the word for "full".
        _timeCtrl.Restart(collected < maxSeconds ? () => SetFunctionStateText(Feature.Expedition) : static () => { });
    }

    protected override void Created()
    {
        _timeCtrl = Controls.Get("Text_State").GetOrAddComponent<TimeTextCtrl>();
        Controls.OnClick("Btn_Go", OnGoClick);
    }

    private void SetText(string label, string text)
    {
        Controls.Get<Label>(label).Text = text;
        Controls.Get(label).SetActive(text != "");
    }

    /// <summary>Shows up to four rewards in fixed cells.</summary>
    private void ShowRewards(MiniMapNode_NPC node)
    {
        const float scale = 0.6f;
        const float firstPosition = 40;
        const float spacing = 87;
        const int mainMap = 0;
        var row = node.type is MiniMapNodeType.Normal or MiniMapNodeType.SiegeNpc ? SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNode(mainMap, node.npcInfo.Id) : null;
        ReadOnlySpan<int> gains = [row?.Gain1 ?? 0, row?.Gain2 ?? 0, row?.Gain3 ?? 0, row?.Gain4 ?? 0];
        for (var i = 0; i < gains.Length; i++)
        {
            if (i == _items.Count)
            {
                var cell = SceneObject.Instantiate(GoodsItem.Template, Controls.Get("Rewards").Transform).AddComponent<GoodsItem>();
                cell.ExplainOnClick();
                cell.SetScale2(scale);
                var transform = (RectTransform)cell.Transform;
                (transform.AnchorMin, transform.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f));
                transform.AnchoredPosition = new Vector2(firstPosition + (spacing * i), 0);
                _items.Add(cell);
            }
            _items[i].InitItem(i, gains[i], Num: 0); // 0 shows no number
            _items[i].Owner.SetActive(gains[i] != 0);
        }
        var hasRewards = gains.ContainsAnyExcept(0);
        Controls.Get("Rewards").SetActive(hasRewards);
        Controls.Get("RewardTitle").SetActive(hasRewards);
    }

    private void OnGoClick()
    {
        SendIsland();
        _onTransferClick?.Invoke();
    }

    /// <summary>Sends the player's island to the flag. The map can refuse this, and tells the player why.</summary>
    private void SendIsland()
    {
        var npc = _node!.npcInfo;
        var map = WorldMapSystem.Instance.currentMap!;
        var cell = map.GetCellPosByClientWorldPos(_node.worldPos);
        if (IsReachedBySailing)
        {
            WorldMapSystem.Instance.RequestApproachNpc(npc.Id, cell, EPathSource.ToTarget);
        }
        else if (_node.type == MiniMapNodeType.PrivateMonster)
        {
            bool[] allSides = [true, true, true, true];
            map.logic.homeLayerLogic.unitLayoutInfo.GetApproachPos_NPC(npc.Id, cell, allSides, out var beside);
            WorldMapSystem.Instance.RequestTransfer(map.GetServerWorldPosByHomePos(beside), EPathSource.ToTransferMonster, npc.Id);
        }
        else
        {
            WorldMapSystem.Instance.RequestTransfer(map.GetServerWorldPosByClientWorldPos(_node.worldPos), EPathSource.ToTransferNpc, npc.Id);
        }
    }
}

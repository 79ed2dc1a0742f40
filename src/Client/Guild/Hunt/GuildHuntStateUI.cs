using GuildMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>The state of the running hunt, shown on its map: the player's remaining attacks and the ranking of the guilds.</summary>
public sealed class GuildHuntStateUI : Component
{
    private const int _rowCount = 3;

    private readonly List<GuildHuntStateItem> _stateItems = [];
    private List<ST_GUILD_HUNT_GUILD_INFO> _rankList = [];
    private Label _attacks = null!;

    /// <param name="controls">The controls of the panel that contains this display.</param>
    public void Init(ControlIndex controls)
    {
        _attacks = controls.Get<Label>("Text _Cnt"); // the name has this space in the skin, too
        var template = controls.Get("HuntRankItem");
        for (var i = 0; i < _rowCount; i++)
        {
            var row = SceneObject.Instantiate(template, controls.Get("RankItems").Transform);
            row.Name = $"HuntRankItem{i}";
            _stateItems.Add(row.AddComponent<GuildHuntStateItem>());
        }
        template.SetActive(false);
        RefreshState(GuildHuntingSys.GetInstance().remainAtkCnt, []);
    }

    /// <param name="remainingAttacks">Number of attacks that the player has left.</param>
    public void RefreshState(int remainingAttacks, List<ST_GUILD_HUNT_GUILD_INFO> list)
    {
        _rankList = list;
        ShowHuntRank(remainingAttacks);
    }

    /// <summary>Shows the remaining attacks and the ranking.</summary>
    private void ShowHuntRank(int remainingAttacks)
    {
        _attacks.Text = HuntTexts.DescribeRemainingAttacks(remainingAttacks);
        foreach (var (index, row) in _stateItems.Index())
        {
            row.Owner.SetActive(index < _rankList.Count);
            if (index < _rankList.Count)
            {
                row.Init(index, _rankList[index]);
            }
        }
    }

    protected override void Activated()
    {
        if (SceneController.CurView == E_ViewStatus.GUILDHUNTING)
        {
            GuildHuntingSys.GetInstance().RequestGuildHuntScoreRank();
            StartRoutine(GuildHuntingSys.GetInstance().RequestScoresRepeatedly());
        }
    }
}

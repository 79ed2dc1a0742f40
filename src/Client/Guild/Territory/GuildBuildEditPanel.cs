using Assets.Scripts.Sys.Guild;
using static Assets.Scripts.Sys.Guild.GuildBuildingSys;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Guild.Territory;

/// <summary>The territory's three layouts: which one the guild uses, and which one the player arranges.</summary>
public sealed class GuildBuildEditPanel : UIBase_Panel
{
    private const int _layouts = 3;

    private readonly List<GuildBuildEditPanel_EditItem> _rows = [];

    private static GuildBuildingSys Territory => GuildBuildingSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildEditPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("BtnClose");
        for (var i = 1; i <= _layouts; i++)
        {
            var row = Controls.Get($"Layout{i}").AddComponent<GuildBuildEditPanel_EditItem>();
            row.OnEditClickEvent += Edit;
            row.OnApplyClickEvent += Use;
            _rows.Add(row);
        }
        this.Hear(SysMessageTypes.SMT_GuildBuilding_UseLayout, Show);
        Show();
    }

    /// <summary>Asks about what isn't saved. Only what can't be saved keeps the player, unless he lets it go.</summary>
    public static void LeaveLayout(Action leave)
    {
        const int incomplete = 683065;
        const int save = 683066;
        var state = Territory.CanSaveLayout();
        if (state == LayoutState.Unchanged)
        {
            leave();
            return;
        }
        var question = Text(state == LayoutState.Incomplete ? incomplete : save);
        MessagePanelMgr.GetInstance().ShowConfirmPanel(question, (answer, _, _) =>
        {
            if (state == LayoutState.Changed && answer == ConfirmPanelResult.OK)
            {
                Territory.RequestSaveLayout();
            }
            if (answer == ConfirmPanelResult.OK || state == LayoutState.Changed)
            {
                leave();
            }
        });
    }

    private void Show()
    {
        foreach (var (index, row) in _rows.Index())
        {
            row.InitItem(index + 1, isUsed: index + 1 == Territory.GetCurLayoutId());
        }
    }

    private void Edit(int layout) => LeaveLayout(() =>
    {
        Territory.ShowGuildLayout(layout);
        Close();
    });

    /// <summary>Of the layout on the screen the player means what he sees, so his changes are saved first.</summary>
    private static void Use(int layout)
    {
        const int incomplete = 683070;
        const int saveAndUse = 683088;
        var state = layout == Territory.ShownLayout ? Territory.CanSaveLayout() : LayoutState.Unchanged;
        if (state == LayoutState.Changed)
        {
            MessagePanelMgr.GetInstance().Ask(Text(saveAndUse), () =>
            {
                Territory.RequestSaveLayout();
                Territory.RequestUseLayout(layout);
            });
        }
        else if (state == LayoutState.Unchanged && Territory.CanUsing(layout))
        {
            Territory.RequestUseLayout(layout);
        }
        else
        {
            Toast(incomplete);
        }
    }
}

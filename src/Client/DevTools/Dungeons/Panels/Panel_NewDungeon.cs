namespace Vantor.DevTools.Dungeons;

/// <summary>The panel in which the user chooses the template for a new dungeon.</summary>
public sealed class Panel_NewDungeon : BasePanel
{
    /// <summary>The templates, each with its toggle and a description.</summary>
    private static readonly (string Toggle, EditType Type, string Text)[] _templates =
    [
        ("tgl_Empty", EditType.EmptyTemplate, "创建一个空的模板，被创建的第一个建筑即视为核心建筑"), // "An empty template: the first building that is created becomes the core."
        ("tgl_BuildingCore", EditType.CoreBuildingTemplate, "创建一个核心为建筑的副本模板"), // "A template whose core is a building."
        ("tgl_CharacterCore", EditType.CoreCharacterTemplate, "创建一个核心为角色的副本模板"), // "A template whose core is a hero."
    ];

    /// <summary>"Please choose a template."</summary>
    private const string _chooseText = "请选择副本模板类型";

    private EditType _editType;
    private Button btn_Create = null!;
    private Label txt_Describe = null!;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_NewDungeon");
        txt_Describe = GetChild<Label>("txt_Describe")!;
        btn_Create = GetChild<Button>("btn_Create")!;
        btn_Create.Clicked.Add(() =>
        {
            Center.Controller.ExecuteCommand<Command_ResetDungeon>();
            Center.Controller.ExecuteCommand<Command_CreateDungeon>(_editType);
        });
        GetChild<Button>("btn_Close")!.Clicked.Add(static () => Center.View.ClosePanel(DungeonEditor.Panel_NewDungeon));
        foreach (var (toggle, type, text) in _templates)
        {
            GetChild<Toggle>(toggle)!.Changed.Add(isOn => Choose(isOn ? type : EditType.None, isOn ? text : _chooseText));
        }
        Choose(EditType.None, _chooseText);
    }

    private void Choose(EditType type, string text)
    {
        _editType = type;
        txt_Describe.Text = text;
        btn_Create.Interactable = type != EditType.None;
    }
}

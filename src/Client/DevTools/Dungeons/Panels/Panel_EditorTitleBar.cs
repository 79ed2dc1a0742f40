namespace Vantor.DevTools.Dungeons;

/// <summary>The title bar of the dungeon editor, with the buttons to create, open, save, delete, close and export dungeons.</summary>
/// <param name="contentFolder">The content folder, to which the editor exports the dungeons.</param>
public sealed class Panel_EditorTitleBar(string contentFolder) : BasePanel
{
    private const string _save = "保存"; // "save"

    /// <summary>The export also writes the table to this path in the data folder, with the extensions .xml and .txt.</summary>
    private const string _copyPath = "/ABResources/data/scheme/Dungeon";

    private Button btn_SaveOrDel = null!;
    private Button btn_CloseDungeon = null!;
    private Dropdown dropDown_Open = null!;
    private InputField input_OpenDungeonID = null!;

    /// <summary>Whether there are unsaved changes. Without changes, <see cref="btn_SaveOrDel"/> deletes the dungeon.</summary>
    private bool changed;

    /// <summary>The caption of the button that saves or deletes.</summary>
    private Label Operation => GetChild<Label>("btn_SaveOrDel/Text")!;

    private static DungeonInfoMgr Table => Center.RetriveData<FileData>()!.m_DungeonInfo;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_EditorTitleBar");
        GetChild<Button>("btn_New")!.Clicked.Add(() => AskToLeave(static () => Center.View.OpenPanel(DungeonEditor.Panel_NewDungeon)));
        GetChild<Button>("btn_Export")!.Clicked.Add(() => ExportXMLData(Table.GetDungeonInfos()));
        btn_SaveOrDel = GetChild<Button>("btn_SaveOrDel")!;
        btn_SaveOrDel.Clicked.Add(OnSaveOrDel);
        btn_CloseDungeon = GetChild<Button>("btn_CloseDungeon")!;
        btn_CloseDungeon.Clicked.Add(() => AskToLeave(CloseDungeon));
        dropDown_Open = GetChild<Dropdown>("dropdown_Open")!;
        dropDown_Open.Changed.Add(OpenEntry);
        dropDown_Open.Owner.AddComponent<EventTrigger>().Add(PointerEventKind.Click, _ => OpenTyped()); // if an id was typed, a click opens this dungeon instead of the list
        input_OpenDungeonID = GetChild<InputField>("input_OpenDungeonID")!;
    }

    public override void OnStart()
    {
        base.OnStart();
        ResetDropDown();
        DisableButtons();
    }

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        Hear<MessageEnum.EditorChanged>(message =>
        {
            btn_SaveOrDel.Interactable = true;
            ShowChanged(message.changed);
        });
        Hear<MessageEnum.EnterDungeon>(_ => btn_CloseDungeon.Interactable = true);
    }

    private void DisableButtons()
    {
        btn_SaveOrDel.Interactable = false;
        btn_CloseDungeon.Interactable = false;
    }

    private void ShowChanged(bool isChanged)
    {
        changed = isChanged;
        Operation.Text = isChanged ? _save : "删除"; // "delete"
    }

    /// <summary>Calls <paramref name="then"/>. Asks the user first if there are unsaved changes.</summary>
    private void AskToLeave(Action then)
    {
        if (changed)
        {
            MessagePanelMgr.GetInstance().Ask("The dungeon isn't saved. Go on without it?", then);
            return;
        }
        then();
    }

    private void CloseDungeon()
    {
        Center.Controller.ExecuteCommand<Command_ResetDungeon>();
        changed = false;
        DisableButtons();
        dropDown_Open.SetQuietly(0);
        input_OpenDungeonID.SetQuietly("");
    }

    private void OnSaveOrDel()
    {
        if (changed)
        {
            RunOperation("Save", () => ShowChanged(false));
        }
        else if (Cache?.dungeonInfo is not { } dungeon || !Table.EnsureDungeonInfo(dungeon.Id, out _))
        {
            Log.Error("不存在该副本，请检查~"); // "This dungeon doesn't exist. Please check."
        }
        else
        {
            MessagePanelMgr.GetInstance().Ask($"Delete {dungeon.Id}?", () => RunOperation("Delete", () =>
            {
                CloseDungeon();
                Operation.Text = _save;
            }));
        }
    }

    /// <summary>Saves or deletes the dungeon. If that isn't possible, tells the user.</summary>
    /// <param name="operation">"Save" or "Delete".</param>
    /// <param name="then">Called only if the table has changed.</param>
    private void RunOperation(string operation, Action then)
    {
        var finished = new FinishedEvent();
        finished.Add(results =>
        {
            if (results == Command_DungeonOp.Done)
            {
                then();
                ResetDropDown();
            }
            else
            {
                MessagePanelMgr.GetInstance().ShowMessageBox("The table stays as it is: the log says why.");
            }
        });
        Center.Controller.ExecuteCommand<Command_DungeonOp>(operation, finished);
    }

    private void ResetDropDown()
    {
        // The first entry says "open".
        dropDown_Open.SetOptions(["打开", .. Table.GetDungeonInfos()._List.Values.Select(static dungeon => $"{dungeon.Id} : {dungeon.Name}")]);
        dropDown_Open.SetQuietly(0);
        input_OpenDungeonID.SetQuietly("");
    }

    /// <summary>Opens the dungeon whose id was typed. Does nothing if there is no number.</summary>
    private void OpenTyped()
    {
        if (!int.TryParse(input_OpenDungeonID.Text, out var id))
        {
            return;
        }
        dropDown_Open.Close();
        AskToLeave(() =>
        {
            if (Table.EnsureDungeonInfo(id, out var dungeon))
            {
                Open(dungeon);
                return;
            }
            CloseDungeon();
            MessagePanelMgr.GetInstance().ShowMessageBox($"There is no dungeon {id}.");
        });
    }

    private void OpenEntry(int entry)
    {
        if (entry > 0)
        {
            dropDown_Open.SetQuietly(0);
            AskToLeave(() => Open(Table.GetDungeonInfos()._List.Values.ElementAt(entry - 1)));
        }
    }

    private void Open(DungeonInfo dungeon)
    {
        CloseDungeon();
        Center.Controller.ExecuteCommand<Command_OpenDungeon>(dungeon);
        btn_SaveOrDel.Interactable = true;
        Log.Info($"Open: {dungeon.Name}");
    }

    /// <summary>Writes the table to its source, Dungeon.json, which the next <c>./play</c> packs.</summary>
    private void ExportXMLData(DungeonInfoList dungeons)
    {
        DungeonFiles.ExportXML(dungeons, $"{Folders.Data}{_copyPath}.xml");
        DungeonFiles.Serialize(dungeons, $"{Folders.Data}{_copyPath}.txt");
        DungeonFiles.WriteSource(dungeons, Path.Combine(contentFolder, "data", "scheme", "Dungeon.json"));
        Log.Info($"{dungeons._List.Count} dungeons were written.");
    }
}

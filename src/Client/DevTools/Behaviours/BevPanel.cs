using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>The panel of the behaviour editor, in which the user chooses a behaviour and two heroes to show it.</summary>
public sealed class BevPanel : Component
{
    /// <summary>Type of heroes in the table of heroes, which also contains monsters and soldiers.</summary>
    private const int _heroType = 1;

    /// <summary>Distance between the two heroes, in units of the world.</summary>
    private const float _distance = 12;

    /// <summary>The point halfway between the two heroes.</summary>
    private static readonly Vector3 _middle = new(60, 0, 60);
    private static readonly (string Name, GameSpeed Speed)[] _speeds = [("Normal", GameSpeed.Normal), ("Half", GameSpeed._Dot5X), ("Double", GameSpeed._2X), ("Four times", GameSpeed._4X)];

    private List<BevFlowScript> _categories = [];
    private int[] _heroIds = [];
    private BevViewer _viewer = null!;
    private BevCanvas _canvas = null!;

    /// <summary>Path of the JSON file from which the table of behaviours is made.</summary>
    private string _source = "";

    private BevFlowScript Category => _categories[Find<Dropdown>("dp_Category").Value];

    /// <summary>The node with which the selected behaviour begins.</summary>
    private SkillStartEvent Head => Category.GetBevsStartNodes()[Find<Dropdown>("dp_Behaviour").Value];

    /// <summary>Opens the editor. The scene needs the game's cameras, interface and tables.</summary>
    /// <param name="contentFolder">The content folder, which contains the behaviours as a JSON file.</param>
    public static BevPanel Open(string contentFolder)
    {
        var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.DevTools.BevEditor_prefab)!;
        skin.Transform.SetParent(BaseCanvas.Find().Transform, keepWorld: false);
        skin.Transform.SetAsFirstSibling();
        var panel = skin.AddComponent<BevPanel>();
        panel._source = BevFiles.Find(contentFolder);
        return panel;
    }

    protected override void Started()
    {
        _viewer = new SceneObject("Viewer").AddComponent<BevViewer>();
        _canvas = Find<Transform>("GO_Graph").Owner.AddComponent<BevCanvas>();
        _canvas.HeadsChanged = ShowBehaviours;
        LookAtField();
        _heroIds = [.. SchemeMgr.singleton.GetHeroInfoMgr().GetHeroList().Values.Where(static hero => hero.Type == _heroType).Select(static hero => hero.Id)];
        foreach (var (control, selectedIndex) in (ReadOnlySpan<(string, int)>)[("dp_Caster", 0), ("dp_Target", 1)])
        {
            var heroes = Find<Dropdown>(control);
            heroes.SetOptions(_heroIds.Select(static hero => $"{hero} {Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)!.NameId)}"));
            heroes.SetQuietly(selectedIndex);
            heroes.Changed.Add(_ => Reset());
        }
        Find<Dropdown>("dp_Speed").SetOptions(_speeds.Select(static speed => speed.Name));
        Find<Dropdown>("dp_Speed").Changed.Add(index =>
        {
            Find<Toggle>("tgl_Pause").SetQuietly(false); // another speed ends a pause
            _viewer.GameFrameFactor = (int)_speeds[index].Speed;
        });
        Find<Dropdown>("dp_Category").Changed.Add(_ => ShowBehaviours(chosen: null));
        Find<Dropdown>("dp_Behaviour").Changed.Add(_ => ShowNodes());
        Find<Toggle>("tgl_Loop").Changed.Add(isOn => _viewer.loop = isOn);
        Find<Toggle>("tgl_Pause").Changed.Add(isOn =>
        {
            _viewer.Pause(isOn);
            if (!isOn)
            {
                Find<Dropdown>("dp_Speed").Value = 0;
            }
        });
        OnClick("btn_Play", () => Play(_viewer.ShowSkillBevChain)); // as in a battle
        OnClick("btn_Graph", () => Play(_viewer.ShowGraph)); // node by node
        OnClick("btn_Stop", () =>
        {
            _viewer.Stop();
            Find<Label>("txt_End").Text = "";
        });
        OnClick("btn_Reset", Reset);
        OnClick("btn_Reload", Reload);
        OnClick("btn_Export", Export);
        Reload();
        AddHeroes();
    }

    private static void LookAtField()
    {
        var camera = Camera.Main!;
        camera.FieldOfView = 31;
        camera.BackgroundColor = Color.Parse("#5E9F3E");
        camera.Transform.Position = _middle + new Vector3(0, 26, -34);
        camera.Transform.LookAt(_middle + new Vector3(0, 2, 0));
    }

    private T Find<T>(string control) where T : class => Transform.DeepFindComponent<T>(control)!;

    private void OnClick(string button, Action action) => Find<Button>(button).Clicked.Add(action);

    /// <summary>Loads all behaviours from the JSON file. Changes that weren't exported are lost.</summary>
    private void Reload()
    {
        var table = TableJson.Read<BevFile>(_source);
        SchemeMgr.singleton.SetBevFileList(table);
        _categories = [.. table.BevActions.Values.Select(static category => new BevFlowScript(category))];
        Find<Dropdown>("dp_Category").SetOptions(_categories.Select(static category => category.category));
        ShowBehaviours(chosen: null);
    }

    /// <summary>Writes all categories to the JSON file, and the current one as XML to the data folder.</summary>
    private void Export()
    {
        try
        {
            _categories.ForEach(static category => category.SerializeXML()); // throws an exception if a behaviour has a mistake
            XMLSerializer.ExportXMLDataAtDefault(Category.SerializeXML());
            BevFiles.WriteSource(_categories.Select(static category => category.Action), _source);
            Find<Label>("txt_End").Text = "It is written.";
        }
        catch (InvalidOperationException error)
        {
            Find<Label>("txt_End").Text = error.Message;
        }
    }

    /// <summary>Fills the list with the behaviours of the selected category.</summary>
    /// <param name="chosen">The behaviour to select; null to keep the selected index.</param>
    private void ShowBehaviours(SkillStartEvent? chosen)
    {
        Find<Dropdown>("dp_Behaviour").SetOptions(Category.GetBevsStartNodes().Select(static head => $"{head.Bev.BevID} {head.Bev.Name}"));
        if (chosen != null)
        {
            Find<Dropdown>("dp_Behaviour").SetQuietly(Category.GetBevsStartNodes().ToList().IndexOf(chosen));
        }
        ShowNodes();
    }

    private void ShowNodes() => _canvas.Show(Category, Head);

    /// <summary>Starts the selected behaviour with a method of the viewer, and shows how the behaviour ends.</summary>
    private void Play(Action<Action<bool>?> start)
    {
        _viewer.Stop();
        _viewer.ChangeCategorySkill(Category, Head);
        BevListMgr.BevChains.Remove(Head.Bev.BevID); // removes the cached copy, since the behaviour may have been edited
        Find<Label>("txt_End").Text = "...";
        start(isSuccess => Find<Label>("txt_End").Text = isSuccess ? "It has ended." : "It has failed.");
    }

    private void Reset()
    {
        Find<Toggle>("tgl_Pause").IsOn = false; // heroes can't appear during a pause
        Find<Dropdown>("dp_Speed").Value = 0;
        _viewer.Reset();
        AddHeroes();
    }

    private void AddHeroes()
    {
        const int casterPlayerId = 10000;
        const int recipientPlayerId = 20000;
        var offset = new Vector3(_distance / 2, 0, 0);
        Create("dp_Caster", BevViewer.Caster, casterPlayerId, _middle - offset, E_Direction.Left);
        Create("dp_Target", BevViewer.Recipient, recipientPlayerId, _middle + offset, E_Direction.Right);

        // Creates the hero who is selected in a control. The hero appears a moment later.
        void Create(string control, int markId, int playerId, Vector3 position, E_Direction side)
        {
            var (frame, hero) = (_viewer.NextFPS, _heroIds[Find<Dropdown>(control).Value]);
            _viewer.GetEntity(E_Entity.Hero, markId, playerId, bFps: frame, eFps: frame + 1, hero, position, level: 1, side: side);
        }
    }
}

using System.Globalization;

namespace Vantor.DevTools.Dungeons;

/// <summary>The panel with the values of the dungeon as a whole, such as its id, name and time limit.</summary>
public sealed class Panel_DungeonInfo : BasePanel
{
    private const int _maxNameLength = 10;

    /// <summary>The input fields for numbers, and how each value is read and set.</summary>
    private static readonly (string Control, Func<DungeonInfo, IFormattable> Get, Action<DungeonInfo, int> Set)[] _numbers =
    [
        ("input_Degree", static dungeon => dungeon.Coefficient, static (dungeon, value) => dungeon.Coefficient = value),
        ("input_LimitTime", static dungeon => dungeon.LimitTime, static (dungeon, value) => dungeon.LimitTime = value),
        ("input_DefengRune", static dungeon => dungeon.RuneEffectID, static (dungeon, value) => dungeon.RuneEffectID = value),
        ("input_Halo", static dungeon => dungeon.HaloID, static (dungeon, value) => dungeon.HaloID = value),
        ("input_bHalo", static dungeon => dungeon.bHaloID, static (dungeon, value) => dungeon.bHaloID = value),
        ("input_Skin", static dungeon => dungeon.Skin, static (dungeon, value) => dungeon.Skin = value),
        ("input_ExCamHeight", static dungeon => dungeon.ExCamHeight, static (dungeon, value) => dungeon.ExCamHeight = value),
        ("input_AllHeroArg", static dungeon => dungeon.AllHeroArg, static (dungeon, value) => dungeon.AllHeroArg = value),
    ];

    private InputField input_ID = null!;
    private InputField input_Name = null!;

    /// <summary>A level of the hero handbook. Nothing uses it except this panel.</summary>
    private Dropdown dp_AllHeroMapLv = null!;
    private Label txt_PlotCnt = null!;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_DungeonInfo");
        input_ID = GetChild<InputField>("input_ID")!;
        input_ID.Ended.Add(_ => SetData());
        input_Name = GetChild<InputField>("input_Name")!;
        input_Name.Ended.Add(_ => SetData());
        foreach (var (control, _, _) in _numbers)
        {
            GetChild<InputField>(control)!.Ended.Add(_ => SetData());
        }
        dp_AllHeroMapLv = GetChild<Dropdown>("dp_AllHeroMapLv")!;
        dp_AllHeroMapLv.SetOptions(Enumerable.Range(1, SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfoList()._AllMapList.Count).Select(static level => level.ToString()));
        dp_AllHeroMapLv.Changed.Add(_ => SetData());
        txt_PlotCnt = GetChild<Label>("txt_PlotCnt")!;
    }

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        if (Cache?.dungeonInfo is not { } dungeon)
        {
            return;
        }
        input_ID.SetQuietly(dungeon.Id.ToString());
        input_Name.SetQuietly(dungeon.Name);
        foreach (var (control, get, _) in _numbers)
        {
            GetChild<InputField>(control)!.SetQuietly(get(dungeon).ToString(null, CultureInfo.InvariantCulture));
        }
        dp_AllHeroMapLv.SetQuietly(Math.Max(dungeon.AllHeroMapLv - 1, 0));
        txt_PlotCnt.Text = dungeon.DungeonBuildingInfoList.Count.ToString();
    }

    /// <summary>Reads a number from a text. Returns 0 if the text is no number, or a negative one.</summary>
    internal static int CheckNegative(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? Math.Max(number, 0) : 0;

    /// <summary>Applies all fields after any of them was edited.</summary>
    private void SetData()
    {
        if (Cache is not { dungeonInfo: { } dungeon } cache)
        {
            return;
        }
        var oldValues = Vantor.Data.Scheme.TableJson.ToSingleLine(dungeon);
        input_Name.SetQuietly(input_Name.Text[..Math.Min(input_Name.Text.Length, _maxNameLength)]);
        dungeon.Name = input_Name.Text;
        cache.newId = ReadNumber(input_ID);
        foreach (var (control, _, set) in _numbers)
        {
            set(dungeon, ReadNumber(GetChild<InputField>(control)!));
        }
        dungeon.AllHeroMapLv = dp_AllHeroMapLv.Value + 1;
        if (cache.newId != dungeon.Id || Vantor.Data.Scheme.TableJson.ToSingleLine(dungeon) != oldValues)
        {
            ReportChange();
        }
    }

    /// <summary>Reads a number and writes it back, so that the field shows what was understood.</summary>
    private static int ReadNumber(InputField input)
    {
        var number = CheckNegative(input.Text); // 0 for a negative number or any other text
        input.SetQuietly(number.ToString(CultureInfo.InvariantCulture));
        return number;
    }
}

using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Vantor.Data.Scheme;
using Vantor.DevTools.Behaviours;

namespace Vantor.DevTools.Dungeons;

/// <summary>
/// Writes the table of dungeons, which are ready-made islands for battles. Creates three files: XML for people, the game's own format, and JSON. The
/// JSON file is the source of the table.
/// </summary>
public static partial class DungeonFiles
{
    /// <summary>Explains most attributes to readers of the XML file, in Chinese.</summary>
    private const string _legend =
        "DungeonID=副本ID ;Name = 副本名称; Coefficient = 难易度百分比; LimitTime = 限定时间; RuneEffectID = 防御方魔法; ID = 单位标识ID; " +
        "Type = (1:建筑地块; 2:角色地块; 3:角色; 4:士兵); BuildingID = 建筑TbleID ; PosX = X轴坐标 ; PosY = Y轴坐标 ; Level = 建筑等级 ; " +
        "E_Plot = 地块大小 ; CharacterID = 绑定的角色ID ; CharacterLevel = 绑定的角色等级; Star = 星级; BreakLV = 突破等级";

    public static void ExportXML(DungeonInfoList dungeons, string file)
    {
        var root = new XElement("Dungeon", new XAttribute("Parse", _legend), dungeons._List.Values.Select(ToXml));
        XMLSerializer.ExportXMLData(new XDocument(new XDeclaration("1.0", "UTF-8", null), root), file);
    }

    /// <summary>Writes the table in the format of the game.</summary>
    public static void Serialize(DungeonInfoList dungeons, string file)
    {
        var temporaryFile = Path.GetTempFileName();
        SerializeClass.GetInstance().Save_DungeonInfoList(temporaryFile, dungeons);
        SafeFile.Write(file, File.ReadAllBytes(temporaryFile));
        File.Delete(temporaryFile);
    }

    /// <summary>
    /// Writes the source of the table. Keeps the comments at the start of the file, above each dungeon, and at the end of the line with a dungeon's id.
    /// </summary>
    public static void WriteSource(DungeonInfoList dungeons, string file)
    {
        var oldText = File.ReadAllText(file);
        var comments = DungeonStart().Matches(oldText).ToDictionary(static match => match.Groups[2].Value, static match => (match.Groups[1].Value, match.Groups[3].Value));
        var commentsAtStart = oldText[..oldText.IndexOf("{\n", StringComparison.Ordinal)];
        var text = new StringBuilder(commentsAtStart).Append("{\n  \"_List\": {\n");
        text.AppendJoin(",\n", dungeons._List.Values.Select(dungeon => Source(dungeon, comments.GetValueOrDefault(dungeon.Id.ToString()))));
        SafeFile.Write(file, Encoding.UTF8.GetBytes(text.Append("\n  }\n}\n").ToString()));
    }

    private static string Source(DungeonInfo dungeon, (string Above, string Beside) comments)
    {
        var values = new DungeonInfo();
        values.CopyFrom(dungeon);
        (values.Id, values.DungeonBuildingInfoList) = (0, []); // removes the id and the plots, which are written on lines of their own
        var members = TableJson.ToSingleLine(values)[2..^2]; // without the braces; empty if all values are the defaults of a new dungeon
        var plots = dungeon.DungeonBuildingInfoList.Select(static plot => $"        {TableJson.ToSingleLine(plot)}");
        return $$"""
            {{comments.Above}}    "{{dungeon.Id}}": {{{comments.Beside}}
            {{(members == "" ? "" : $"      {members},\n")}}      "DungeonBuildingInfoList": [
            {{string.Join(",\n", plots)}}
                  ]
                }
            """;
    }

    private static XElement ToXml(DungeonInfo dungeon) => Element("List",
        ("DungeonID", dungeon.Id), ("Name", dungeon.Name), ("Coefficient", dungeon.Coefficient), ("LimitTime", dungeon.LimitTime),
        ("RuneEffectID", dungeon.RuneEffectID), ("Skin", dungeon.Skin), ("HaloID", dungeon.HaloID), ("bHaloID", dungeon.bHaloID),
        ("ExCamHeight", dungeon.ExCamHeight), ("AllHeroArg", dungeon.AllHeroArg), ("AllHeroMapLv", Math.Max(1, dungeon.AllHeroMapLv)))
        .With(dungeon.DungeonBuildingInfoList.Select(ToXml));

    private static XElement ToXml(DungeonBuildingInfo plot)
    {
        var element = Element("List",
            ("ID", plot.Id), ("Type", plot.Type), ("PosX", plot.PosX), ("PosY", plot.PosY), ("BuildingID", plot.BuildingID), ("Skin", plot.Skin),
            ("Level", Math.Max(1, plot.BuildingLevel)), ("Core", plot.Core == 1 ? 1 : null), ("PlanMode", plot.e_PlanMode))
            .With(plot.characters.Select(static hero => Element("CList",
                ("ID", hero.Id), ("Type", hero.Type), ("PosX", hero.PosX), ("PosY", hero.PosY), ("CharacterID", hero.CharacterID), ("Skin", hero.Skin),
                ("CharacterLevel", Math.Max(1, hero.CharacterLevel)), ("Star", Math.Max(1, hero.Star)), ("BreakLv", Math.Max(0, hero.BreakLv)),
                ("RuneID", Math.Max(0, hero.RuneID)), ("RuneLv", Math.Max(0, hero.RuneLV)), ("HeroMapLv", Math.Max(1, hero.HeroMapLv)),
                ("Core", hero.Core == 1 ? 1 : null))));
        return plot.soldier is not { CharacterID: >= 1 } soldier ? element : element.With(
        [
            Element("Soldier",
                ("ID", soldier.Id), ("Type", soldier.Type), ("PosX", soldier.PosX), ("PosY", soldier.PosY), ("CharacterID", soldier.CharacterID),
                ("CharacterLevel", Math.Max(1, soldier.CharacterLevel)), ("Star", Math.Max(1, soldier.Star))),
        ]);
    }

    /// <summary>Creates an element. Attributes without a value are left out.</summary>
    private static XElement Element(string name, params (string Name, object? Value)[] values) =>
        new(name, values.Where(static value => value.Value != null).Select(static value => new XAttribute(value.Name, Convert.ToString(value.Value, CultureInfo.InvariantCulture)!)));

    private static XElement With(this XElement element, IEnumerable<XElement> children)
    {
        element.Add(children);
        return element;
    }

    /// <summary>Finds the start of a dungeon: the comments above it, its id, and the comment at the end of the line.</summary>
    [GeneratedRegex("""^((?:    //.*\n)*)    "(\d+)": \{( //.*)?$""", RegexOptions.Multiline)]
    private static partial Regex DungeonStart();
}

using System.Reflection;

namespace Vantor.Engine;

/// <summary>Determines how a surface is drawn. Shaders are found by name and read their values from materials.</summary>
public sealed class Shader : EngineObject
{
    private const string _resourcePrefix = "Shaders.";

    private static readonly Dictionary<string, Shader> _known = [];
    private static readonly HashSet<string> _enabledKeywords = [];

    private InterfaceEffect? _effect;

    internal Shader(string name, ShaderSource source) => (Name, Source) = (name, source);

    /// <summary>Values that all shaders can read. A material's own value takes precedence.</summary>
    public static ShaderValues Globals { get; } = new PropertyBlock();

    /// <summary>The place in the drawing order, for materials that don't set their own. Lower numbers are drawn first.</summary>
    public int RenderQueue => Source.Queue;

    internal ShaderSource Source { get; }

    /// <summary>The shader's effect on interface elements, or null.</summary>
    internal InterfaceEffect? Effect => _effect ??= Source.EffectText == "" ? null : new InterfaceEffect(Name, Source);

    /// <summary>Shaders that will be needed soon. One is compiled each time a camera draws.</summary>
    internal static Queue<Shader> CompileQueue { get; } = [];

    /// <summary>The compiled programs, one for each combination of enabled keywords. In the key, each keyword has one bit.</summary>
    internal Dictionary<int, GpuProgram> Programs { get; } = [];

    /// <summary>Returns a shader that was defined earlier, or one of the engine's own shaders; null if the name is unknown.</summary>
    public static Shader? Find(string name)
    {
        // A shader from a bundle is destroyed with its bundle. A destroyed object equals null.
        if (_known.TryGetValue(name, out var known) && known != null)
        {
            return known;
        }
        using var text = Assembly.GetExecutingAssembly().GetManifestResourceStream(_resourcePrefix + name.Replace('/', '.') + ".shader");
        return text == null ? null : Define(name, new StreamReader(text).ReadToEnd());
    }

    /// <summary>Adds or replaces a shader. Its text has the same format as the files in the engine's folder Shaders.</summary>
    public static Shader Define(string name, string text) => _known[name] = new Shader(name, ShaderSource.Parse(text));

    /// <summary>Switches on the parts of all shaders that depend on a keyword.</summary>
    public static void EnableKeyword(string keyword) => _enabledKeywords.Add(keyword);

    /// <summary>Switches off the parts of all shaders that depend on a keyword.</summary>
    public static void DisableKeyword(string keyword) => _enabledKeywords.Remove(keyword);

    public static bool IsKeywordEnabled(string keyword) => _enabledKeywords.Contains(keyword);

    /// <summary>Compiles the shader soon, so that the first object drawn with it doesn't cause a delay.</summary>
    public void Prepare()
    {
        if (Programs.Count == 0 && !CompileQueue.Contains(this))
        {
            CompileQueue.Enqueue(this);
        }
    }

    /// <summary>Returns one of the engine's own shaders, which must exist.</summary>
    internal static Shader GetBuiltIn(string name)
    {
        var shader = Find(name);
        return shader != null ? shader : throw new InvalidOperationException($"The engine has no shader {name}.");
    }
}

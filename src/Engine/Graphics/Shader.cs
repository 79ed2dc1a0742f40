using System.Reflection;

namespace Vantor.Engine;

/// <summary>How a surface is drawn. Shaders are found by name; materials give them their values.</summary>
public sealed class Shader : EngineObject
{
    private const string _folder = "Shaders.";

    private static readonly Dictionary<string, Shader> _known = [];
    private static readonly HashSet<string> _globalKeywords = [];

    private InterfaceEffect? _effect;

    internal Shader(string name, ShaderSource source) => (Name, Source) = (name, source);

    /// <summary>Values for every shader. A material's own value wins.</summary>
    public static ShaderValues Globals { get; } = new PropertyBlock();

    /// <summary>The queue of materials that don't choose their own.</summary>
    public int RenderQueue => Source.Queue;

    internal ShaderSource Source { get; }

    /// <summary>What the shader does to interface elements, or null.</summary>
    internal InterfaceEffect? Effect => _effect ??= Source.EffectText == "" ? null : new InterfaceEffect(Name, Source);

    /// <summary>One is compiled with each picture.</summary>
    internal static Queue<Shader> Awaited { get; } = [];

    /// <summary>The compiled programs, one for each choice of keywords.</summary>
    internal Dictionary<int, GpuProgram> OnGpu { get; } = [];

    /// <summary>One of the engine's own shaders, or one defined earlier; null for an unknown name.</summary>
    public static Shader? Find(string name)
    {
        // One from a bundle goes with it.
        if (_known.TryGetValue(name, out var known) && known != null)
        {
            return known;
        }
        using var text = Assembly.GetExecutingAssembly().GetManifestResourceStream(_folder + name.Replace('/', '.') + ".shader");
        return text == null ? null : Define(name, new StreamReader(text).ReadToEnd());
    }

    /// <summary>Adds a shader written like those in the engine's folder Shaders, or replaces it.</summary>
    public static Shader Define(string name, string text) => _known[name] = new Shader(name, ShaderSource.Parse(text));

    public static void EnableKeyword(string keyword) => _globalKeywords.Add(keyword);

    public static void DisableKeyword(string keyword) => _globalKeywords.Remove(keyword);

    public static bool IsKeywordEnabled(string keyword) => _globalKeywords.Contains(keyword);

    /// <summary>It will soon be needed: what is drawn with it first doesn't have to wait for it then.</summary>
    public void Prepare()
    {
        if (OnGpu.Count == 0 && !Awaited.Contains(this))
        {
            Awaited.Enqueue(this);
        }
    }

    /// <summary>For shaders that the engine itself can't do without.</summary>
    internal static Shader Own(string name)
    {
        var shader = Find(name);
        return shader != null ? shader : throw new InvalidOperationException($"The engine lacks its shader {name}.");
    }
}

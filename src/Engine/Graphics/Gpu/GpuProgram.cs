using System.Text;

namespace Vantor.Engine;

/// <summary>A shader that was compiled for one combination of its keywords.</summary>
internal sealed unsafe class GpuProgram
{
    /// <summary>Maximum length of OpenGL's message about a mistake in a shader.</summary>
    private const int _maxLogBytes = 2048;

    /// <summary>Code at the start of the vertex part and the fragment part of every program.</summary>
    private static readonly string _commonCode = ReadPart("Common.glsl");

    /// <summary>Further code at the start of the vertex part.</summary>
    private static readonly string _commonVertexCode = ReadPart("Vertex.glsl");

    private readonly ShaderSource _source;

    // The locations are OpenGL's numbers for the values that the program reads. The first two fields are for the camera's values.
    private readonly int _viewProjectionLocation;
    private readonly int[] _viewLocations;
    private readonly int[] _valueLocations;
    private readonly int[] _matrixLocations;

    /// <summary>
    /// Id and version of the material whose values were last sent to the program, and the version of the global values. All are 0 if a renderer's own
    /// values were sent, so that the next <see cref="SetValues"/> sends all values again.
    /// </summary>
    private (int Material, int Version, int Globals) _sentVersions;

    /// <param name="owner">The graphics card.</param>
    /// <param name="shader">The shader to compile.</param>
    /// <param name="keywords">The enabled keywords, one bit each, in the order of <see cref="ShaderSource.Keywords"/>.</param>
    public GpuProgram(Gpu owner, Shader shader, int keywords)
    {
        Owner = owner;
        _source = shader.Source;
        Id = Gl.CreateProgram();
        var head = _commonCode + WriteDeclarations(keywords);
        Attach(Gl.VertexShader, head + _commonVertexCode + DefinePerCopyValues() + _source.Vertex, shader.Name);
        Attach(Gl.FragmentShader, head + "out vec4 result;\n" + _source.Fragment, shader.Name);
        Gl.LinkProgram(Id);
        int isSuccessful;
        Gl.GetProgramiv(Id, Gl.LinkStatus, &isSuccessful);
        if (isSuccessful == 0)
        {
            var log = stackalloc byte[_maxLogBytes];
            Gl.GetProgramInfoLog(Id, _maxLogBytes, null, log);
            throw new InvalidOperationException($"Shader {shader.Name}: {ReadText(log)}");
        }
        _viewLocations = [Locate("_CameraPosition"), Locate("_LightDirection"), Locate("_LightColor"), Locate("_Time")];
        _viewProjectionLocation = Locate("_ViewProjection");
        _valueLocations = [.. _source.Values.Select(value => Locate(value.Name))];
        _matrixLocations = [.. _source.MatrixNames.Select(Locate)];
        Gl.UseProgram(Id);
        for (var i = 0; i < _source.TextureNames.Count; i++)
        {
            Gl.Uniform1i(Locate(_source.TextureNames[i]), i);
        }
    }

    ~GpuProgram() => GpuTrash.Add(GpuTrash.Kind.Program, Id);

    public Gpu Owner { get; }

    public uint Id { get; }

    /// <summary>The camera pass in which <see cref="SetView"/> was last called.</summary>
    public int Pass { get; set; }

    /// <summary>Sends the camera's values to the program.</summary>
    public void SetView(in GpuView view)
    {
        fixed (float* matrix = &view.ViewProjection.M11)
        {
            Gl.UniformMatrix4fv(_viewProjectionLocation, 1, 0, matrix);
        }
        SetUniform(_viewLocations[0], view.CameraPosition);
        SetUniform(_viewLocations[1], view.LightDirection);
        SetUniform(_viewLocations[2], view.LightColor);
        SetUniform(_viewLocations[3], view.Time);
    }

    /// <summary>
    /// Sends all named values to the program. A renderer's own values take precedence, then those of the material, the global
    /// ones and the shader's initial values.
    /// </summary>
    public void SetValues(Gpu gpu, ShaderValues? ownValues, Material material)
    {
        var wanted = (material.Id, material.Version, Shader.Globals.Version);
        if (ownValues != null || wanted != _sentVersions)
        {
            SetNumbers(ownValues, material);
            _sentVersions = ownValues == null ? wanted : default;
        }
        for (var i = 0; i < _source.Textures.Count; i++)
        {
            gpu.BindTexture(i, FindValue(_source.Textures[i], ownValues, material, out var entry) ? entry.Object as Texture : null);
        }
    }

    /// <summary>Sends all values except textures.</summary>
    /// <param name="ownValues">The renderer's own values; null if it has none.</param>
    private void SetNumbers(ShaderValues? ownValues, Material material)
    {
        for (var i = 0; i < _valueLocations.Length; i++)
        {
            SetUniform(_valueLocations[i], FindValue(_source.Values[i].Id, ownValues, material, out var entry) ? entry.Vector : _source.Values[i].InitialValue);
        }
        for (var i = 0; i < _matrixLocations.Length; i++)
        {
            var matrix = FindValue(_source.Matrices[i], ownValues, material, out var entry) && entry.Object is Matrix4x4 value ? value : Matrix4x4.Identity;
            Gl.UniformMatrix4fv(_matrixLocations[i], 1, 0, &matrix.M11);
        }
    }

    private static void SetUniform(int location, Vector4 value) => Gl.Uniform4fv(location, 1, &value.X);

    private static bool FindValue(PropertyId id, ShaderValues? ownValues, Material material, out ShaderValues.Entry entry)
    {
        entry = default;
        return (ownValues != null && ownValues.TryGet(id, out entry)) || material.TryGet(id, out entry) || Shader.Globals.TryGet(id, out entry);
    }

    /// <summary>Returns the declarations of the enabled keywords, and of the values that are equal for all copies drawn in one call.</summary>
    private string WriteDeclarations(int keywords)
    {
        var text = new StringBuilder();
        for (var i = 0; i < _source.Keywords.Count; i++)
        {
            if ((keywords & (1 << i)) != 0)
            {
                text.Append("#define ").Append(_source.Keywords[i]).Append('\n');
            }
        }
        foreach (var value in _source.Values)
        {
            text.Append("uniform vec4 ").Append(value.Name).Append(";\n");
        }
        foreach (var name in _source.MatrixNames)
        {
            text.Append("uniform mat4 ").Append(name).Append(";\n");
        }
        foreach (var name in _source.TextureNames)
        {
            text.Append("uniform sampler2D ").Append(name).Append(";\n");
        }
        return text.ToString();
    }

    /// <summary>
    /// Returns macros that replace the names of some values by perCopy0 and perCopy1, which Vertex.glsl declares. These values can differ between the
    /// copies of a mesh that are drawn in one call.
    /// </summary>
    private string DefinePerCopyValues() => string.Concat(_source.PerCopyValues.Select((value, i) => $"#define {value.Name} perCopy{i}\n"));

    /// <summary>Compiles the vertex part or the fragment part of the program. The name is only for error messages.</summary>
    private void Attach(uint kind, string text, string name)
    {
        var part = Gl.CreateShader(kind);
        fixed (byte* start = Encoding.UTF8.GetBytes(text + '\0'))
        {
            var source = start;
            Gl.ShaderSource(part, 1, &source, null);
        }
        Gl.CompileShader(part);
        int isSuccessful;
        Gl.GetShaderiv(part, Gl.CompileStatus, &isSuccessful);
        if (isSuccessful == 0)
        {
            var log = stackalloc byte[_maxLogBytes];
            Gl.GetShaderInfoLog(part, _maxLogBytes, null, log);
            throw new InvalidOperationException($"Shader {name}: {ReadText(log)}");
        }
        Gl.AttachShader(Id, part);
        Gl.DeleteShader(part);
    }

    /// <summary>Returns OpenGL's number for a value of the program, or -1 if the program doesn't use it.</summary>
    private int Locate(string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
        {
            return Gl.GetUniformLocation(Id, text);
        }
    }

    private static string ReadText(byte* text) => System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)text) ?? "";

    private static string ReadPart(string name)
    {
        using var part = typeof(GpuProgram).Assembly.GetManifestResourceStream("Shaders." + name)!;
        return new StreamReader(part).ReadToEnd();
    }
}

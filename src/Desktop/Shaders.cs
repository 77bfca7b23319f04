/*
 * Holds the GLSL texts that Renderer compiles into three programs: ToyVertex with ToyFragment for
 * meshes, and FlatVertex with either FlatFragment or FineFlatFragment for quads. Vertex data
 * enters through numbered locations, which Solids.Load, Renderer.DrawSolid and Renderer.TurnTo
 * fill by the same numbers, so both sides must change together. Each vertex stage places its point
 * with toWindow, which Renderer looks up by name, and hands values on to the fragment stage.
 */
namespace TessaSort.Desktop;

static class Shaders
{
    /// <summary>
    /// Locations 0 to 2 advance per vertex, 3 to 7 per instance. The three rows form a matrix: a
    /// dot product with (point, 1) turns and shifts the point, while the direction uses only xyz
    /// and so is not shifted. place stays in the mesh's own coordinates, wherever the instance
    /// stands. look.y fades to grey, look.x brightens, and look.z is the height above which the
    /// paint turns pale: at look.z 0.5, a point at 0.525 is fully pale, since 0.025 * 40 = 1.
    /// </summary>
    public const string ToyVertex = """
        #version 330
        layout(location = 0) in vec3 point;
        layout(location = 1) in vec3 direction;
        layout(location = 2) in vec4 paint;
        layout(location = 3) in vec4 rowX;
        layout(location = 4) in vec4 rowY;
        layout(location = 5) in vec4 rowZ;
        layout(location = 6) in vec4 color;
        layout(location = 7) in vec4 look;
        uniform mat4 toWindow;
        out vec3 normal;
        out vec2 place;
        flat out vec4 tint;
        flat out vec2 state;
        void main() {
            vec4 local = vec4(point, 1.0);
            normal = vec3(dot(rowX.xyz, direction), dot(rowY.xyz, direction), dot(rowZ.xyz, direction));
            place = vec2(point.y, clamp(point.z - 0.6 * point.x, -1.0, 1.0));
            tint = color * paint;
            tint.rgb = mix(tint.rgb, vec3(dot(tint.rgb, vec3(0.3, 0.59, 0.11))), look.y);
            state = look.xz;
            gl_Position = toWindow * vec4(dot(rowX, local), dot(rowY, local), dot(rowZ, local), 1.0);
        }
        """;

    // Soft toy shading: a wrapped key light from the upper left, a tinted shade side, a small highlight, a faint rim, and a darker
    // foot so that tiles of one colour stay apart in a stack. What is not built yet is pale, with light along the edge.
    public const string ToyFragment = """
        #version 330
        in vec3 normal;
        in vec2 place;
        flat in vec4 tint;
        flat in vec2 state;
        out vec4 pixel;
        const vec3 light = normalize(vec3(-0.5, 1.15, -0.55));
        const vec3 eye = normalize(vec3(0.0, 1.0, -0.7));
        const vec3 between = normalize(light + eye);
        const vec3 pale = vec3(0.93, 0.92, 1.0);
        void main() {
            vec3 n = normalize(normal);
            float above = place.x - state.y;
            vec3 paint = mix(tint.rgb, pale, clamp(above * 40.0, 0.0, 1.0));
            float edge = max(1.0 - abs(above) / 0.12, 0.0); // as far as Model.BuiltEdge
            float wrapped = max(dot(n, light), 0.0) * 0.75 + 0.25;
            vec3 shade = paint * paint * 0.72 + vec3(0.02, 0.0, 0.05);
            vec3 color = mix(shade, paint, smoothstep(0.12, 0.85, wrapped));
            float shine = max(dot(n, between), 0.0);
            shine *= shine;
            shine *= shine;
            float rim = 1.0 - max(dot(n, eye), 0.0);
            color += 0.20 * shine * shine * shine * shine * shine * shine * shine + 0.08 * rim * rim * rim;
            // Where the foot is thinner than a pixel, it is paler instead of falling apart into dots.
            float row = fwidth(place.x);
            color *= mix(0.80, 1.0, smoothstep(0.0, 0.06 + row, place.x + 0.5 * row)) * (1.0 + 0.07 * place.y * n.y);
            color += state.x * (0.45 * paint + 0.25) + edge * edge * vec3(1.0, 0.75, 0.25);
            pixel = vec4(min(color, 1.0) * tint.a, tint.a);
        }
        """;

    /// <summary>
    /// Serves both flat fragment texts, so spot and tint must keep their names in all three. The
    /// colour arrives as four normalized bytes, so 255 is read here as 1.0.
    /// </summary>
    public const string FlatVertex = """
        #version 330
        layout(location = 0) in vec3 point;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 color;
        uniform mat4 toWindow;
        out vec2 spot;
        out vec4 tint;
        void main() {
            spot = place;
            tint = color;
            gl_Position = toWindow * vec4(point, 1.0);
        }
        """;

    /// <summary>
    /// Tint scales all four channels alike. Steps that are not solid are blended as premultiplied,
    /// so half-transparent white must come out as (0.5, 0.5, 0.5, 0.5), not (1, 1, 1, 0.5).
    /// </summary>
    public const string FlatFragment = """
        #version 330
        in vec2 spot;
        in vec4 tint;
        uniform sampler2D texture0;
        out vec4 pixel;
        void main() { pixel = texture(texture0, spot) * tint; }
        """;

    // For what is drawn twice as fine as it is seen: all four parts of a pixel show what its middle does, so that text stays sharp.
    public const string FineFlatFragment = """
        #version 330
        in vec2 spot;
        in vec4 tint;
        uniform sampler2D texture0;
        out vec4 pixel;
        void main() {
            vec2 aside = 2.0 * floor(gl_FragCoord.xy / 2.0) + 1.0 - gl_FragCoord.xy;
            pixel = texture(texture0, spot + aside.x * dFdx(spot) + aside.y * dFdy(spot)) * tint;
        }
        """;
}

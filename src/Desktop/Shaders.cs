namespace TessaSort.Desktop;

static class Shaders
{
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
        out float foot;
        out vec4 tint;
        out vec2 material;
        void main() {
            vec4 local = vec4(point, 1.0);
            normal = vec3(dot(rowX.xyz, direction), dot(rowY.xyz, direction), dot(rowZ.xyz, direction));
            foot = point.y;
            tint = color * paint;
            material = look.xy;
            gl_Position = toWindow * vec4(dot(rowX, local), dot(rowY, local), dot(rowZ, local), 1.0);
        }
        """;

    // Soft toy shading: a wrapped key light from the upper left, a tinted shade side, a small highlight, a faint rim, and a darker
    // foot so that tiles of one colour stay apart in a stack.
    public const string ToyFragment = """
        #version 330
        in vec3 normal;
        in float foot;
        in vec4 tint;
        in vec2 material;
        out vec4 pixel;
        const vec3 light = normalize(vec3(-0.5, 1.15, -0.55));
        const vec3 eye = normalize(vec3(0.0, 1.0, -0.7));
        void main() {
            vec3 n = normalize(normal);
            vec3 base = mix(tint.rgb, vec3(dot(tint.rgb, vec3(0.3, 0.59, 0.11))), material.y);
            float wrapped = max(dot(n, light), 0.0) * 0.75 + 0.25;
            vec3 shade = base * base * 0.72 + vec3(0.02, 0.0, 0.05);
            vec3 color = mix(shade, base, smoothstep(0.12, 0.85, wrapped));
            color += 0.20 * pow(max(dot(n, normalize(light + eye)), 0.0), 28.0);
            color += 0.08 * pow(1.0 - clamp(dot(n, eye), 0.0, 1.0), 3.0);
            color *= mix(0.80, 1.0, smoothstep(0.0, 0.06, foot));
            color = mix(color, vec3(1.0), material.x);
            pixel = vec4(color * tint.a, tint.a);
        }
        """;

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

    public const string FlatFragment = """
        #version 330
        in vec2 spot;
        in vec4 tint;
        uniform sampler2D texture0;
        out vec4 pixel;
        void main() { pixel = texture(texture0, spot) * tint; }
        """;
}

layout(std140) uniform Frame
{
    mat4 toClip;
    vec4 eye;            // camera position; time
    vec4 look;           // view direction; view distance
    vec4 across;         // from the middle to the right border of the picture, at distance 1
    vec4 upward;
    vec4 bend;           // right and up at 100 m; -1 while the mirror picture of a wet road is drawn, else 1
    vec4 sunDirection;   // the light falls from there
    vec4 sunInSky;       // the sun is seen there; 1 if that is lower than where its light comes from
    vec4 sun;
    vec4 sky;
    vec4 ground;
    vec4 fog;            // colour; distance at which fog is thick
    vec4 fogTowardSun;   // colour; distance at which fog starts to become opaque
    vec4 zenith;         // colour; distance at which fog is opaque
    vec4 lamps;          // strength of lamps, of headlights, of the sun's shadows
    vec4 headlights;     // position of the headlights
    vec4 roofs;          // start and end along the road of two successive tunnels
    vec4 roofSky;        // light in a tunnel, from above; strength of its lamps
    vec4 roofGround;     // the same from below; 1 when everything visible is inside the tunnel
    vec4 roofFog;        // fog colour in a tunnel
    vec4 picture;        // width, height, and their reciprocals
    vec4 spotPlace;      // position of the spot light; its range
    vec4 spotDirection;  // direction; cosine of the cone's half angle
    vec4 spotLight;
};

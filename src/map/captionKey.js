// Replaces object-hash (see metro.config.js). The Naver map package only uses it to compare the texts of pins, but
// each hash takes a phone a millisecond: 100 new pins would block it for 0.2 seconds.
module.exports = JSON.stringify;
